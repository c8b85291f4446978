namespace Tumblebox;

/// <summary>Tells those who know this very object of moments in its animation.</summary>
public sealed class AnimatorLocalEventDispatcher : Component
{
    public event Action? OnEvent;
    public event Action<int>? OnEventInt;
    public event Action<float>? OnEventFloat;
    public event Action<string>? OnEventString;
    public event Action<object>? OnEventObject;

    public void Trigger() => Events.Raise(OnEvent);
    public void TriggerInt(int x) => Events.Raise(OnEventInt, x);
    public void TriggerFloat(float x) => Events.Raise(OnEventFloat, x);
    public void TriggerString(string s) => Events.Raise(OnEventString, s);
    public void TriggerObject(object obj) => Events.Raise(OnEventObject, obj);
}
