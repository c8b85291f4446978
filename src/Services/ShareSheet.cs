using System.Globalization;

namespace Tumblebox.Services;

/// <summary>
/// Hands a text and a picture to somebody else. A desktop has no sheet for it: the picture goes into the player's own pictures folder, and the
/// text beside it.
/// </summary>
public sealed class ShareSheet
{
    public enum Result { SHARED, CANCELLED, FAILED }

    const string FOLDER = "Tumblebox";

    string m_text = "";
    byte[]? m_picture;

    /// <summary>How it ended, and where the picture lies.</summary>
    public event Action<Result, string>? OnClosed;

    public void AddText(string text) => m_text = text;

    public void AddPicture(byte[] png) => m_picture = png;

    public void Show()
    {
        var name = $"Tumblebox {Clock.now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture)}";
        try
        {
            var folder = Directory.CreateDirectory(Path.Combine(ServiceSettings.picturesFolder, FOLDER)).FullName;
            var path = Path.Combine(folder, name + (m_picture == null ? ".txt" : ".png"));
            if (m_picture != null)
                File.WriteAllBytes(path, m_picture);
            if (m_text.Length > 0)
                File.WriteAllText(Path.ChangeExtension(path, ".txt"), m_text);
            OnClosed?.Invoke(Result.SHARED, path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Nothing was shared: {error.Message}");
            OnClosed?.Invoke(Result.FAILED, "");
        }
    }
}
