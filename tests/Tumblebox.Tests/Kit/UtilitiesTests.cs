namespace Tumblebox.Tests;

public class UtilitiesTests
{
    // A new game, in which no other test has loaded any texts.
    public UtilitiesTests() => new HeadlessHost().Start();

    /// <summary>Without string tables only the figures show.</summary>
    [Theory]
    [InlineData("-1:00:00", "0", "0", "0:00")]
    [InlineData("45.06:00:00", "1 2 1", "1 2", "1086:00:00")]
    [InlineData("60.00:00:00", "2 0 0", "2", "1440:00:00")]
    [InlineData("29.23:00:00", "4 1 23", "4 1", "719:00:00")]
    [InlineData("1.00:00:00", "1 0 0", "1", "24:00:00")]
    [InlineData("1.02:05:07", "1 2 5", "1 2", "26:05:07")]
    [InlineData("02:00:00", "2 0 0", "2", "2:00:00")]
    [InlineData("00:05:00", "5 0", "5 0", "5:00")]
    public void RemainingTimesShowTheirLargestUnits(string span, string whole, string medium, string clock)
    {
        var time = TimeSpan.Parse(span);
        Assert.Equal((whole, medium, clock), (TimeUtils.FormatTimeSpanLong(time), TimeUtils.FormatTimeSpanMedium(time), TimeUtils.FormatTimeSpanShort(time)));
    }

    [Theory]
    [InlineData(45, "45")]
    [InlineData(60, "1")]
    [InlineData(90, "1.5")]
    [InlineData(100, "1 40")]
    [InlineData(1440, "24")]
    public void GivenTimeCountsInMinutesUpToAnHour(int minutes, string text) => Assert.Equal(text, TimeUtils.FormatGift(minutes));

    [Fact]
    public void TheNextWeekdayCanBeToday()
    {
        var wednesday = new DateTime(2030, 5, 15, 14, 0, 0);
        Assert.Equal(wednesday, TimeUtils.GetNextWeekDay(wednesday, DayOfWeek.Wednesday));
        Assert.Equal(wednesday.AddDays(5), TimeUtils.GetNextWeekDay(wednesday, DayOfWeek.Monday));
    }

    [Theory]
    [InlineData("minimumLevel2", "Minimum Level 2", "MinimumLevel2", "minimum_level_2")]
    [InlineData("XMLParser", "Xml Parser", "XMLParser", "x_m_l_parser")]
    [InlineData("in out quadratic", "In Out Quadratic", "InOutQuadratic", "in out quadratic")]
    [InlineData("A", "A", "A", "a")]
    public void NamesAreRespelt(string name, string title, string pascal, string snake) =>
        Assert.Equal((title, pascal, snake), (Utils.ToTitleCase(name), Utils.ToPascalCase(name), Utils.ToSnakeCase(name)));

    [Fact]
    public void HalvesAreRoundedToTheEvenOne() => Assert.Equal((2f, 4f, 20), (Utils.RoundToNearest(2.5f, 1f), Utils.RoundToNearest(3.5f, 1f), Utils.RoundToNearest(25, 10)));

    [Fact]
    public void Base32ReadsWhatPeopleType()
    {
        Assert.Equal((0, 0, 1, 1, -1, -1), (Base32.ToBase10('O'), Base32.ToBase10('0'), Base32.ToBase10('I'), Base32.ToBase10('l'), Base32.ToBase10('u'), Base32.ToBase10('-')));
        Assert.Equal(("0", "10", "1"), (Base32.FromBase10(0), Base32.FromBase10(32), Base32.Normalized("000I")));
        Assert.Equal(ulong.MaxValue, Base32.ToBase10(Base32.FromBase10(ulong.MaxValue)));
        Assert.False(Base32.IsValid("XXXX-XXXX"));
        Assert.Throws<ArgumentException>(() => Base32.ToBase10("a b"));
        Assert.Equal("7r======", Base32.FromBytes([0x3E]));
        var bytes = Enumerable.Range(0, 12).Select(i => (byte)(i * 23 + 200)).ToArray();
        for (var length = 1; length <= bytes.Length; length++)
        {
            var text = Base32.FromBytes(bytes[..length]);
            Assert.Equal(0, text.Length % 8);
            Assert.Equal(bytes[..length], Base32.ToBytes(text));
        }
    }

    [Fact]
    public void AFullStackForgetsItsOldestItem()
    {
        var stack = new DropOutStack<char>(3);
        foreach (var item in "ABCD")
            stack.Push(item);
        Assert.Equal("DCB", string.Concat(stack));
        Assert.Equal("Index out of bounds", Assert.Throws<InvalidOperationException>(() => stack.GetItem(3)).Message);
        Assert.Equal(('D', 'C', 2), (stack.Pop(), stack.Peek(), stack.Count));
        stack.Clear();
        stack.Push('E');
        Assert.Equal("E", string.Concat(stack));
    }

    [Theory]
    [InlineData(3, 4, 0, 0, 0)]
    [InlineData(3, 4, 1, 1, 0)]
    [InlineData(1, 1, 0.25, 0.25, 1e-5)]
    [InlineData(2, 2, 0.5, 0.5, 1e-7)]
    [InlineData(2, 5, 0.3, 0.579825, 1e-5)]
    public void TheBetaFunctionRunsFrom0To1(double a, double b, double x, double expected, double tolerance) =>
        Assert.Equal(expected, IncompleteBetaFunction.Calculate(a, b, x), tolerance);

    [Fact]
    public void TheBetaFunctionRefusesWhatLiesOutside() =>
        Assert.Throws<ArgumentOutOfRangeException>(() => IncompleteBetaFunction.Calculate(1, 1, 1.0001));
}
