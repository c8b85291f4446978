namespace Tumblebox;

/// <summary>Tells the whole game of moments in an animation; handlers look whether it is the animator that they watch.</summary>
public sealed class AnimatorEventDispatcher : Component
{
    Animator m_animator = null!;

    public static event Action<Animator>? OnEvent;
    public static event Action<Animator, int>? OnEventInt;
    public static event Action<Animator, float>? OnEventFloat;
    public static event Action<Animator, string>? OnEventString;
    public static event Action<Animator, object>? OnEventObject;

    public void Trigger() => Events.Raise(OnEvent, m_animator);
    public void TriggerInt(int x) => Events.Raise(OnEventInt, m_animator, x);
    public void TriggerFloat(float x) => Events.Raise(OnEventFloat, m_animator, x);
    public void TriggerString(string s) => Events.Raise(OnEventString, m_animator, s);
    public void TriggerObject(object obj) => Events.Raise(OnEventObject, m_animator, obj);

    protected override void Wake() => m_animator = Get<Animator>()!;
}
