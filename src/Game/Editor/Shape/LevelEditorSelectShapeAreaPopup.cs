using System.Collections;

namespace Tumblebox;

/// <summary>Asks for an area of a board's shape: a click on the picture answers, a number shows one and Enter takes it.</summary>
public sealed class LevelEditorSelectShapeAreaPopup : LevelEditorPopup
{
    /// <summary>Long enough to see what was hit.</summary>
    const float CLOSING_DELAY = 0.25f;

    [Part] SelectShapeAreaControl m_control = null!;

    protected override void OnInit() => m_control.Init(_ => StartRoutine(CloseSoon()));

    protected override void OnShow(Dictionary<string, object?>? param) => m_control.Show(GetParam(param, "shape", ""), GetParam(param, "area", 0));

    protected override void OnHide()
    {
        StopRoutines();
        m_control.Hide();
    }

    protected override void OnUpdate()
    {
        for (var key = Key.D0; key <= Key.D9; key++)
        {
            if (Input.IsPressed(key))
                m_control.area = key - Key.D0;
        }
        if (Input.IsPressed(Key.ENTER))
        {
            Input.Consume(Key.ENTER);
            Answer();
            return;
        }
        base.OnUpdate();
    }

    IEnumerator CloseSoon()
    {
        yield return Wait.RealSeconds(CLOSING_DELAY);
        Answer();
    }

    void Answer() => Close(false, "area", m_control.area);
}
