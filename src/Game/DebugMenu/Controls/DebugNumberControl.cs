using System.Globalization;

namespace Tumblebox;

/// <summary>What all rows with a number to type have in common.</summary>
public abstract class DebugNumberControl : DebugControl
{
    /// <summary>As people write it here; what a row has written itself always reads back the same.</summary>
    protected static bool TryParse(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value) || int.TryParse(text, out value);

    /// <summary>See <see cref="TryParse(string, out int)"/>.</summary>
    protected static bool TryParse(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) || float.TryParse(text, out value);

    /// <summary>Not while somebody is typing.</summary>
    protected static void Show(TextField field, string text)
    {
        if (!field.isFocused)
            field.SetSilently(text);
    }

    protected static void Show(TextField field, int value) => Show(field, value.ToString(CultureInfo.InvariantCulture));
}
