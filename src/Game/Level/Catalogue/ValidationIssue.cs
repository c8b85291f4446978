namespace Tumblebox;

/// <summary>Something about a level or an item that its maker should know.</summary>
public abstract class ValidationIssue(ValidationIssue.Severity severity, string description)
{
    public enum Severity { INFO, WARNING, ERROR }

    public enum Type { ITEM, LEVEL }

    public Severity severity { get; } = severity;
    public string description { get; } = description;
    public abstract Type type { get; }
}
