namespace Tumblebox;

/// <summary>Something on the board that holds items and will let them out.</summary>
[SceneInterface]
public interface IContainer
{
    int count { get; }
    bool Contains(string id);
    bool ContainsAny(List<string> ids);
}
