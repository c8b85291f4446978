namespace Tumblebox;

/// <summary>A lesson that is being given.</summary>
[NotRunning]
public abstract class Tutorial : Component
{
    public static event Action<Tutorial> OnEnded { add { } remove { } }

    public string id { get; set; } = "";
}
