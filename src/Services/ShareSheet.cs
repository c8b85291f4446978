namespace Tumblebox.Services;

/// <summary>
/// Hands something to somebody else. A desktop has no sheet for it. A picture goes into the player's own pictures folder, and its text beside it; a
/// text alone is copied or mailed, as the player likes.
/// </summary>
public sealed class ShareSheet
{
    public enum Result { SHARED, CANCELLED, FAILED }

    const string FOLDER = "Tumblebox";

    string m_text = "";
    string m_link = "";
    byte[]? m_picture;

    /// <summary>How it ended, and where the picture lies.</summary>
    public event Action<Result, string>? OnClosed;

    public void AddText(string text) => m_text = text;

    public void AddLink(string url) => m_link = url;

    public void AddPicture(byte[] png) => m_picture = png;

    public void Show()
    {
        if (m_picture == null)
            ShareDialog.Show(m_text, m_link, Answer);
        else
            Keep(m_picture);
    }

    void Answer(bool isShared)
    {
        OnClosed?.Invoke(isShared ? Result.SHARED : Result.CANCELLED, "");
        if (isShared)
            Attribution.Send(m_link);
    }

    void Keep(byte[] picture)
    {
        var path = Path.Combine(ServiceSettings.picturesFolder, FOLDER, $"Tumblebox {Clock.now:yyyy-MM-dd HH.mm.ss}.png");
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, picture);
            if (m_text.Length > 0)
                File.WriteAllText(Path.ChangeExtension(path, ".txt"), m_text);
            OnClosed?.Invoke(Result.SHARED, path);
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"Nothing was shared: {error.Message}");
            Remove(path, Path.ChangeExtension(path, ".txt"));
            OnClosed?.Invoke(Result.FAILED, "");
        }
    }

    /// <summary>Half a picture would take the last room on the disk, and the game needs that for the player.</summary>
    static void Remove(params IEnumerable<string> files)
    {
        try
        {
            foreach (var file in files.Where(File.Exists))
                File.Delete(file);
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"Half a picture stays: {error.Message}");
        }
    }
}
