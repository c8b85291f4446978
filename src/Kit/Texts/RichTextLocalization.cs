namespace Tumblebox;

/// <summary>For texts with marks in them, such as colours and little pictures.</summary>
public sealed class RichTextLocalization : TextLocalization
{
    public override void SetString()
    {
        try
        {
            base.SetString();
        }
        catch (Exception error)
        {
            Log.Error($"Failed the set string: {error}");
        }
    }

    protected override void Wake()
    {
        var label = Get<Label>();
        if (label != null)
            label.isLiteral = false;
        base.Wake();
    }
}
