namespace Tumblebox;

/// <summary>Help that one opens and closes by a click. Escape is for it before it is for the screen below.</summary>
[Order(-50)]
public sealed class LevelEditorTooltip : Component
{
    [Part] Button m_showButton = null!;
    [Part] Button m_hideButton = null!;
    [Part] SceneObject m_content = null!;

    public bool visible { get => m_content.activeSelf; set => m_content.SetActive(value); }

    protected override void Wake()
    {
        m_showButton.AddListener(() => visible = true);
        m_hideButton.AddListener(() => visible = false);
        visible = false;
    }

    protected override void Update()
    {
        if (!visible || !Input.IsPressed(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        visible = false;
    }
}
