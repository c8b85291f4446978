/*
 * Checks that the broom follows a drag only when it is gripped, pushes toys aside, and leaves them
 * alone on its way back. The constructor sets up a fresh board and broom for each test, with the
 * selection of toys switched off.
 */
namespace Tumblebox.Tests;

public class BroomTests
{
    static readonly Vector3 REST = new(0, 0, 2);

    readonly Playfield m_field = new();
    readonly Transform m_brush;

    public BroomTests()
    {
        var broom = new SceneObject("Broom").Add<Broom>();
        broom.transform.position = REST;
        m_brush = Resources.Load<Template>("Items/Special/Prefabs/broom")!.Create(broom.transform).transform;
        broom.Init(m_field.board);
        m_field.selection.active = false;
        m_field.host.RunFrames(2);
    }

    void Drag(Vector3 from, Vector3 to) => m_field.host.Touch(0.8, Playfield.ToScreen(from), Playfield.ToScreen(to));

    [Fact]
    public void ItSweepsToysAsideAndGoesBackWithoutTouchingThem()
    {
        var toy = m_field.Add(0, new(1.5f, 0.3f, 1.7f));
        m_field.host.RunSeconds(1);
        var place = toy.transform.position;
        // Begins 0.6 beside the brush, which is too far to grip it; 0.2 is near enough.
        Drag(REST + new Vector3(0.6f, 0, 0), new(4, 0, 2));
        Assert.Equal(REST, m_brush.position);

        // Aims far beyond the wall, where the brush has to stop.
        Drag(REST + new Vector3(0.2f, 0, 0), new(9, 0, 2));
        Assert.True(toy.transform.position.X > place.X + 0.5f);
        Assert.InRange(m_brush.position.X, 2.5f, m_field.board.bounds.max.X);
        m_field.host.RunSeconds(0.1);
        // Taken anew after the sweep, so that only the way back is measured.
        place = toy.transform.position;
        m_field.host.RunSeconds(1);
        Assert.Equal(REST, m_brush.position);
        Assert.True(Vector3.Distance(place, toy.transform.position) < 0.5f);
        Assert.Empty(m_field.host.errors);
    }
}
