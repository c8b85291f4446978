namespace Tumblebox;

/// <summary>The empty room, hidden behind the full one: where the window is wider than the screen it goes on, in the colour of the wall.</summary>
public sealed class DecorationGround : Component
{
    [Part("State")] CanvasGroup[] m_states = null!;

    public DecorationStep wall { get; set; } = null!;

    protected override void LateUpdate()
    {
        for (var i = 0; i < m_states.Length; i++)
            m_states[i].alpha = wall.GetAlpha(i + 1);
    }
}
