using System.Text;

namespace Tumblebox.Engine;

/// <summary>
/// Writes files that must never be found half written: the new content goes into a file beside the old one, which it
/// then replaces in one step. A process that dies in between leaves the old content.
/// </summary>
public static class SafeFile
{
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        var fresh = path + ".new";
        File.WriteAllBytes(fresh, bytes);
        File.Move(fresh, path, true);
    }
}
