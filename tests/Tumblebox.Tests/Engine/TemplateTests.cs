/*
 * Builds objects from XML templates and checks what comes out. Specimen and Toolbox note in Wake
 * what they could already see, which proves that properties and parts are filled before anything
 * wakes. Create writes a text as the asset Prefabs/Test, loads it and makes the object; further
 * assets, such as styles or other templates, must be written before that call. Mistakes in a
 * readable file gather in the template's faults, while an unreadable one gives no template and an
 * error at the host.
 */
namespace Tumblebox.Tests;

/// <summary>A component with one property of each sort that data can fill.</summary>
public sealed class Specimen : Component
{
    public enum Shape
    {
        ROUND,
        LONG_AND_THIN,
    }

    public string stringID { get; set; } = "";
    public int count { get; set; }
    public double share { get; set; }
    public Shape shape { get; set; }
    public Color color { get; set; }
    public Vector3 direction { get; set; }
    public float? delay { get; set; }
    public Curve? curve { get; set; }
    public float[] steps { get; set; } = [];
    public SceneObject[] stars { get; set; } = [];
    public Label? label { get; set; }
    public SceneObject? around { get; set; }
    public TextResource? text { get; set; }
    /// <summary>
    /// The private setter makes this a property that data must not fill; naming it in a template is
    /// a fault.
    /// </summary>
    public int readOnly { get; private set; }
    public string seenOnWake = "";

    /// <summary>
    /// Label text and child count are read here because both depend on other objects having been
    /// made and linked first.
    /// </summary>
    protected internal override void Wake() => seenOnWake = $"{stringID} {(label == null ? "-" : label.text)} {sceneObject.transform.childCount}";
}

/// <summary>A component that works with parts of its template.</summary>
public sealed class Toolbox : Component
{
    /// <summary>
    /// Without a name in the attribute the part is looked up by the field's own: m_titleText stands
    /// for \"TitleText\".
    /// </summary>
    [Part] readonly Label m_titleText = null!;
    [Part("Drawer/Key")] readonly SceneObject m_key = null!;
    /// <summary>
    /// A part that may be null can be missing without a fault; so can the array below, which then
    /// stays empty.
    /// </summary>
    [Part] readonly Label? m_note = null;
    /// <summary>
    /// An array gathers the labels Star1, Star2 and Star3 in the order of their numbers. Starlight
    /// is not taken.
    /// </summary>
    [Part("Star")] readonly Label[] m_stars = [];
    public string seenOnWake = "";

    protected internal override void Wake() => seenOnWake = $"{m_titleText.text} {m_key.name} {m_note == null} {string.Concat(m_stars.Select(s => s.text))}";
}

public sealed class TemplateTests : IDisposable
{
    readonly HeadlessHost m_host = new();
    readonly TestFolders m_folders;

    public TemplateTests()
    {
        m_host.Start();
        m_folders = new();
    }

    public void Dispose() => m_folders.Dispose();

    SceneObject Create(string xml)
    {
        m_folders.WriteAsset("Prefabs/Test.xml", xml);
        return Resources.Load<Template>("Prefabs/Test")!.Create();
    }

    [Fact]
    public void FillsEveryKindOfPropertyBeforeAnythingWakes()
    {
        m_folders.WriteAsset("Texts/note.txt", "hello");
        // The values mix the accepted spellings: commas or spaces within a vector, semicolons
        // between entries, and longAndThin for LONG_AND_THIN. The root has no name of its own and
        // takes \"Test\" from the file.
        var made = Create("""
            <Specimen stringID="title" count="-3" share="0.25" shape="longAndThin" color="#ff0000" direction="1, 2 3" delay="0.5" curve="0 0; 1 2"
                steps="1; 2.5" stars="Star0; Star1" label="Text" text="Texts/note">
              <Object name="Star0"/>
              <Object name="Star1" active="false">
                <Label name="Text" text="A &amp; B"/>
              </Object>
              <Object name="Inner"><Specimen around="Test" label="Star1/Text"/></Object>
            </Specimen>
            """);

        var specimen = made.Get<Specimen>()!;
        Assert.Equal("Test", made.name);
        // The label sits below the inactive Star1, so inactive objects are found too, and all
        // three children exist by the time of Wake.
        Assert.Equal("title A & B 3", specimen.seenOnWake);
        Assert.Equal((-3, 0.25, Specimen.Shape.LONG_AND_THIN, Color.red, 0.5f), (specimen.count, specimen.share, specimen.shape, specimen.color, specimen.delay));
        Assert.Equal(new Vector3(1, 2, 3), specimen.direction);
        // The keys are (0, 0) and (1, 2), so halfway between them the curve is at 1.
        Assert.Equal(1, specimen.curve!.Evaluate(0.5f), 0.001f);
        Assert.Equal([1, 2.5f], specimen.steps);
        Assert.Equal(["Star0", "Star1"], specimen.stars.Select(s => s.name));
        Assert.Equal("hello", specimen.text!.text);
        var inner = made.FindChild("Inner")!.Get<Specimen>()!;
        // The inner specimen names objects outside itself: the root above it and a label beside
        // it.
        Assert.True(inner.around == made && inner.label == specimen.label);
        Assert.False(made.FindChild("Star1")!.activeSelf);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void PartsAreThereBeforeTheirOwnerWakesAndMissingOnesAreNamed()
    {
        m_folders.WriteAsset("Prefabs/Spare.xml", "<Object><Label name=\"Part\" text=\"c\"/></Object>");
        // The parts are spread on purpose. A Key outside the Drawer comes first, TitleText and
        // Star2 lie in an inactive object, and Star3 gets its name only through Part.name on the
        // used template.
        var made = Create("""
            <Toolbox>
              <Label name="Star1" text="a"/><Object name="Key"/><Object name="Starlight"/>
              <Object name="Drawer" active="false"><Object name="Key"/><Label name="TitleText" text="Tools"/><Label name="Star2" text="b"/></Object>
              <Use template="Prefabs/Spare" name="Box" Part.name="Star3"/>
            </Toolbox>
            """);
        Assert.Equal("Tools Key True abc", made.Get<Toolbox>()!.seenOnWake);
        Assert.Empty(m_host.errors);

        m_folders.WriteAsset("Prefabs/Poor.xml", "<Object>\n<Toolbox name=\"Inner\"><Object name=\"TitleText\"/></Toolbox></Object>");
        var faults = Resources.Load<Template>("Prefabs/Poor")!.faults;
        Assert.Equal(2, faults.Count);
        Assert.Contains("(2): Toolbox needs a Label \"TitleText\" below \"Inner\"", faults[0]);
    }

    /// <summary>
    /// Margins run left, bottom, right, top: 10 20 30 40 in a parent of 200 leaves 200 - 10 - 30 =
    /// 160 by 200 - 20 - 40 = 140, starting at (10, 20). In the third row the centre lies 25 below
    /// the top, so a height of 50 fills 150 to 200. The last row shows the default size of 100,
    /// centred at 50 and shifted by 10.
    /// </summary>
    [Theory]
    [InlineData("anchor='stretch' margins='10 20 30 40'", 10, 20, 160, 140)]
    [InlineData("anchor='stretch'", 0, 0, 200, 200)]
    [InlineData("anchor='stretchTop' size='0 50' position='0 -25'", 0, 150, 200, 50)]
    [InlineData("anchor='stretchBottom' margins='20' size='0 50' pivot='bottom'", 20, 0, 160, 50)]
    [InlineData("anchor='topRight' pivot='1 1' size='50 40'", 150, 160, 50, 40)]
    [InlineData("size='100 60'", 50, 70, 100, 60)]
    [InlineData("position='10 0'", 60, 50, 100, 100)]
    public void PlacesRectangles(string attributes, float x, float y, float width, float height)
    {
        // The parent's pivot is its lower left corner, so the corners of the inner rectangle can
        // be read as distances from there.
        var made = Create($"<Object size='200' pivot='bottomLeft'><Object name='Inner' {attributes}/></Object>");
        var corners = new Vector3[4];
        ((RectTransform)made.FindChild("Inner")!.transform).GetCorners(corners);
        // Corner 0 is the lower left and corner 2 the upper right, which together fix place and
        // size.
        Assert.Equal(new Vector3(x, y, 0), corners[0]);
        Assert.Equal(new Vector3(x + width, y + height, 0), corners[2]);
    }

    [Fact]
    public void PlacesObjectsOfTheWorld()
    {
        var made = Create("<Object position='1 2 3' rotation='0 90 0' scale='2'><Object name='Inner' position='0 0 1'/></Object>");
        Assert.IsNotType<RectTransform>(made.transform);
        // The child's (0, 0, 1) is doubled by the scale and turned by 90 degrees about Y into (2,
        // 0, 0); added to (1, 2, 3) that gives (3, 2, 3).
        Assert.Equal(0, Vector3.Distance(new(3, 2, 3), made.FindChild("Inner")!.transform.position), 0.001f);
    }

    [Fact]
    public void ANameInsideANeighbourIsNotMeant()
    {
        m_folders.WriteAsset("Styles/Basics.xml", """
            <Styles><coin is="Plate"/><counter is="Plate"><coin name="Icon"/></counter><ribbon is="Plate"><Label name="Title"/></ribbon><window is="Plate"><ribbon name="Ribbon"/></window></Styles>
            """);
        // Ribbon and Title are already in the window's style and get changed. Lives is new and
        // brings an Icon of its own, so the Icon written beside it must become a new object and
        // not alter the one inside Lives.
        var made = Create("""
            <window>
              <counter name="Lives"/>
              <coin name="Icon" size="50"/>
              <Object name="Ribbon" size="500"/>
              <Object name="Title" size="400"/>
            </window>
            """);
        // What the style brings comes first, then the new objects in the order written. Title is
        // not among them, as it was found within Ribbon.
        Assert.Equal(["Ribbon", "Lives", "Icon"], made.transform.children.Select(c => c.name));
        // The Icon in Lives keeps the default size of 100; 50 would mean that the neighbour's
        // attributes had reached it.
        Assert.Equal(new Vector2(100), ((RectTransform)made.FindChild("Lives/Icon")!.transform).size);
        Assert.Equal(new Vector2(400), ((RectTransform)made.FindChild("Ribbon/Title")!.transform).size);
    }

    [Fact]
    public void StylesAndTemplatesAreTakenOverAndChanged()
    {
        // Styles build on one another: bigTitle changes the font size of title and keeps its
        // colour.
        m_folders.WriteAsset("Styles/Basics.xml", """
            <Styles>
              <title is="Label" fontSize="60" color="#00ff00"/>
              <bigTitle is="title" fontSize="90"/>
              <button is="Button" size="300 100"><Plate radius="50"/><title name="Caption"/></button>
            </Styles>
            """);
        m_folders.WriteAsset("Prefabs/Frame.xml", """
            <Object anchor="stretch">
              <Object name="Panel"><bigTitle name="Title" text="Frame"/></Object>
              <button name="Close" Caption.text="X"/>
            </Object>
            """);
        // Title stands at the top here but lies in Panel in the template, so it has to be found at
        // depth. Play is new and goes into the existing Panel.
        var made = Create("""
            <Use template="Prefabs/Frame" name="Popup">
              <Specimen count="1"/>
              <Object name="Panel" size="700 900"><button name="Play"><Plate radius="20"/><Label name="Caption" text="Go"/></button></Object>
              <Label name="Title" text="Hello"/>
            </Use>
            """);

        Assert.Equal("Popup", made.name);
        Assert.NotNull(made.Get<Specimen>());
        Assert.Equal(["Panel", "Close"], made.transform.children.Select(c => c.name));
        Assert.Equal(["Title", "Play"], made.transform.GetChild(0).children.Select(c => c.name));
        var title = made.FindChild("Title")!.Get<Label>()!;
        // Each value has another source: the text from this use, 90 from bigTitle, green from
        // title.
        Assert.Equal(("Hello", 90, Color.green), (title.text, title.fontSize, title.color));
        var play = made.FindChild("Play")!;
        Assert.Equal(new Vector2(300, 100), ((RectTransform)play.transform).size);
        // The Plate written in Play changes the one from the button style; a second Plate would
        // fail Single. The Caption likewise stays one label.
        Assert.Equal(20, Assert.Single(play.GetAllInChildren<Plate>()).radius);
        Assert.Equal(["Go"], play.GetAllInChildren<Label>().Select(l => l.text));
        Assert.Equal("X", made.FindChild("Close/Caption")!.Get<Label>()!.text);
        // Close still has the style's radius of 50, so the change in Play touched only its own
        // copy.
        Assert.Equal(50, made.FindChild("Close")!.Get<Plate>()!.radius);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void NamesAllFaultsOfAFileAtOnce()
    {
        var made = Create("""
            <Object name="Root">
              <Label name="A" txet="oops"/>
              <Label name="B" fontSize="12,5"/>
              <Wobble name="C"/>
              <Specimen name="D" readOnly="1" label="Nobody"
                  color="red"/>
              <Use template="Prefabs/Nothing"/>
              <Use template="Prefabs/Test"/>
              <Object name="E" anchor="middle"/>
            </Object>
            """);
        // An object with a faulty attribute is still made.
        Assert.Equal("B", made.FindChild("B")!.name);
        var faults = Resources.Load<Template>("Prefabs/Test")!.faults;
        // The line number is cut from between the brackets of each fault. Sorting makes the order
        // in which faults were found irrelevant.
        Assert.Equal([2, 3, 4, 5, 5, 6, 7, 8, 9], faults.Select(f => int.Parse(f.Split('(', ')')[1])).Order());
        Assert.All(faults, f => Assert.StartsWith("Prefabs/Test.xml(", f));

        m_folders.WriteAsset("Prefabs/Broken.xml", "<Object>");
        // Text that is not well-formed gives no template at all, so there is nowhere to keep
        // faults and the host gets the error.
        Assert.Null(Resources.Load<Template>("Prefabs/Broken"));
        Assert.Contains("Prefabs/Broken.xml can't be read: line 1:", m_host.errors[^1]);
    }

    [Fact]
    public void ScenesAreMadeOfTheirTopElements()
    {
        m_folders.WriteAsset("Scenes/Main/Economy.xml", "<Scene><Specimen name='Store'/><Specimen name='Lives'/></Scene>");
        m_folders.WriteAsset("Scenes/Main.xml", "<Scene><Use template='Scenes/Main/Economy'/><Object name='Off' active='false'/></Scene>");
        var load = Scene.Load("Main");
        // Loading takes frames, so the host has to run before the scene's roots can be read.
        Assert.True(m_host.RunUntil(() => load.isDone, 1));
        // The used scene leaves no object of its own: its two elements become roots, ahead of Off.
        // An inactive root is listed as well.
        Assert.Equal(["Store", "Lives", "Off"], load.scene.roots.Select(r => r.name));
        Assert.Equal([true, true, false], load.scene.roots.Select(r => r.activeInHierarchy));
        Assert.Equal(" - 0", Scene.Find<Specimen>()!.seenOnWake);
    }
}
