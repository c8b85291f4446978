namespace Tumblebox.Engine;

/// <summary>Marks an interface that scene objects implement: "== null" on it would miss destroyed ones.</summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class SceneInterfaceAttribute : Attribute;
