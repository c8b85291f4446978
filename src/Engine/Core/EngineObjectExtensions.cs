using System.Diagnostics.CodeAnalysis;

namespace Tumblebox.Engine;

public static class EngineObjectExtensions
{
    /// <summary>Whether what an interface refers to is there and not destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this object? thing) =>
        thing is EngineObject engineObject ? !engineObject.m_isDestroyed : !ReferenceEquals(thing, null);
}
