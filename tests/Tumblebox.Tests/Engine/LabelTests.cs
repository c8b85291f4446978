/*
 * Checks how a label turns text with tags into letters, lines and links. Each test makes a label
 * on the fixture's canvas and reads its letters or measures straight away, without running a
 * frame. Changing a property in between must therefore be enough to bring a new result.
 */
namespace Tumblebox.Tests;

public class LabelTests : CanvasFixture
{
    Label MakeLabel(string text, float width = 400, float height = 200)
    {
        var label = Make(root, "Label", 0, 0, width, height).sceneObject.Add<Label>();
        label.text = text;
        return label;
    }

    /// <summary>
    /// Needs a glyph on each letter, so it does not suit texts with emoji, whose letters may hold a
    /// picture instead.
    /// </summary>
    internal static string Shown(Label label) => string.Concat(label.letters.ToArray().Select(static l => char.ConvertFromUtf32(l.glyph!.character)));

    [Theory]
    [InlineData("one two three four five", 200, 3)]
    [InlineData("one\ntwo", 400, 2)]
    [InlineData("one<br>two", 400, 2)]
    [InlineData("<NOBR>one two three four</NOBR> !", 560, 1)]
    [InlineData("Wow <NOBR>great !</NOBR>", 195, 2)] // the sign stays with its word
    [InlineData("Donaudampfschifffahrt", 200, 3)] // a word that fits no line is split
    [InlineData("", 200, 1)]
    public void TextWraps(string text, float width, int lines) => Assert.Equal(lines, MakeLabel(text, width).lineCount);

    /// <summary>
    /// Centred, the break moves forward to give the last line two words; aligned left, the line is
    /// filled and "five" stands alone.
    /// </summary>
    [Fact]
    public void NoWordIsLeftAloneOnTheLastLineOfACentredText()
    {
        var label = MakeLabel("one two three four five", 460);
        Assert.Equal("four five", LastLine(label));
        label.align = Label.Align.LEFT;
        Assert.Equal("five", LastLine(label));
    }

    [Fact]
    public void WordsOfOneLetterStandWithWhatFollows()
    {
        var label = MakeLabel("Один и другой", 200);
        label.align = Label.Align.LEFT;
        Assert.Equal("и другой", LastLine(label));
    }

    /// <summary>
    /// Letters of a line share their Y, so those level with the last letter make up the last line.
    /// The text must not be empty.
    /// </summary>
    static string LastLine(Label label)
    {
        var letters = label.letters.ToArray();
        return string.Concat(letters.Where(l => l.place.Y == letters[^1].place.Y).Select(static l => char.ConvertFromUtf32(l.glyph!.character)));
    }

    /// <summary>
    /// A closing tag returns to the colour around it, so b, c and d are red, green and red. Size 80
    /// on a label of size 40 gives scale 2, and unknown tags stay as text.
    /// </summary>
    [Fact]
    public void TagsChangeLettersAndAreNotShown()
    {
        var label = MakeLabel("a<color=#ff0000>b<color=#00ff00>c</color>d</color>e <size=80>f</size><b>g</b> x < y > z </nothing>", 2000);
        Assert.Equal("abcde fg x < y > z </nothing>", Shown(label));
        Assert.Equal([Color.red, Color.green, Color.red], label.letters[1..4].ToArray().Select(static l => l.color));
        Assert.False(label.letters[4].hasColor);
        Assert.Equal(2, label.letters[6].scale);
        Assert.True(label.letters[7].isBold);
    }

    [Fact]
    public void WhatPlayersWroteIsLiteral()
    {
        const string NAME = "[<b>Bob</b>]";
        var label = MakeLabel($"<b>{Label.Escape(NAME)}</b> won<NOBR> !</NOBR>", 2000);
        Assert.Equal(NAME + " won !", Shown(label));
        label.isLiteral = true;
        // Literal text shows its b tags, while NOBR and the marks that Escape adds still do not
        // appear.
        Assert.Equal($"<b>{NAME}</b> won !", Shown(label));
    }

    [Fact]
    public void EmojiArePicturesAmongTheLetters()
    {
        var label = MakeLabel("Hi 👍🏽 ❤️!", 2000);
        // The skin tone is a letter of its own at 4 and the space is at 5, so the heart comes at
        // 6.
        Assert.Equal([3, 6], label.letters.ToArray().Index().Where(static l => l.Item.picture != null).Select(static l => l.Index));
        Assert.True(Label.HasGlyph(0x1F600));
        Assert.All(label.letters[3..].ToArray(), static l => Assert.True(l.picture != null || l.glyph != null));
    }

    [Fact]
    public void LinksAreFoundUnderTheFinger()
    {
        var label = MakeLabel("<link>Terms</link> and <link=\"policy\">privacy</link>", 800);
        label.align = Label.Align.LEFT;
        Assert.Equal(2, label.linkCount);
        Assert.Equal("policy", label.GetLinkID(1));
        var middle = label.rectTransform.size.Y / 2;
        Assert.Equal(0, label.FindLink(new(10, middle)));
        Assert.Equal(1, label.FindLink(new(label.preferredWidth - 10, middle)));
        // Halfway along lies the word between the links. The last check is 60 above the line,
        // still inside the label but over no letter.
        Assert.Equal(-1, label.FindLink(new(label.preferredWidth / 2, middle)));
        Assert.Equal(-1, label.FindLink(new(10, middle + 60)));
    }

    [Fact]
    public void LongTextShrinksThenEndsInDots()
    {
        var label = MakeLabel("A rather long player's name", 300, 60);
        (label.wraps, label.leastSize) = (false, 10);
        Assert.InRange(label.shownSize, 15, 30);
        Assert.True(label.hasRoom);
        label.leastSize = 38;
        Assert.False(label.hasRoom);
        label.hasEllipsis = true;
        Assert.Equal('…', label.letters[^1].glyph!.character);
        // An advance is relative to the font size, so it is multiplied by the shown size before it
        // is added to the place.
        Assert.True(label.letters[^1].place.X + label.letters[^1].advance * label.shownSize <= 300.5f);
        label.rectTransform.sizeDelta = new(900, 60);
        Assert.True(label.hasRoom);
        Assert.Equal(40, label.shownSize);
    }

    [Fact]
    public void EveryLetterOfThePlayersHasAShape()
    {
        foreach (var rune in "Ñandú Łódź Ёж Ψυχή プレイヤー 플레이어 €".EnumerateRunes())
            Assert.True(Label.HasGlyph(rune.Value), rune.ToString());
        Assert.False(Label.HasGlyph(0x10FFFF));
        // A character without a glyph still takes up room, whereas joiners and variation selectors
        // have no width.
        Assert.True(MakeLabel("\U0010FFFF").preferredWidth > 0);
        Assert.Equal(0, MakeLabel("\u200D\uFE0F").preferredWidth);
    }
}
