namespace Tumblebox;

/// <summary>Room between two groups of rows.</summary>
public sealed class DebugSpacerControl : DebugControl
{
    public static SceneObject Create(Transform parent) => Create<DebugSpacerControl>(parent, "Spacer").sceneObject;
}
