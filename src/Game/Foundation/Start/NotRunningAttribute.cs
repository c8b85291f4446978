namespace Tumblebox;

/// <summary>
/// Marks a class whose feature isn't built yet: it gives neutral answers and keeps nothing. Whoever builds the feature removes
/// the mark.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotRunningAttribute : Attribute
{
    public static bool Marks(Type type) => type.IsDefined(typeof(NotRunningAttribute), false);
}
