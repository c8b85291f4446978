namespace Tumblebox.Engine;

/// <summary>
/// Plays the states of a machine described in "Animations/". It begins with the machine's first state whenever its object is
/// switched on; moments in a clip call methods by name on components of the same object.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>A path below "Animations/".</summary>
    public string machine { get; set; } = "";
    public float speed { get; set; } = 1;

    /// <summary>Goes on while scaled time stands still.</summary>
    public bool unscaled { get; set; }

    /// <summary>The current state's name; that of the next one from the call of <see cref="Play"/> on.</summary>
    public string state => throw new NotImplementedException();

    /// <summary>1 at the clip's end, and on past it for clips that don't repeat.</summary>
    public float time => throw new NotImplementedException();
    public float stateLength => throw new NotImplementedException();

    public IReadOnlyList<string> clips => throw new NotImplementedException();

    /// <summary>A clip's length in seconds, 0 when there is none of that name.</summary>
    public float Length(string clip) => throw new NotImplementedException();

    /// <summary>Shows the state's pose at once. An inactive object keeps the wish and follows it when it is switched on.</summary>
    public void Play(string state, float time = 0) => throw new NotImplementedException();
    public void Trigger(string name) => throw new NotImplementedException();
    public void ResetTrigger(string name) => throw new NotImplementedException();

    /// <summary>Puts everything back as the template had it, and starts anew.</summary>
    public void Rebind() => throw new NotImplementedException();
}
