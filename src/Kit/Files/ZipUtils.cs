using System.Collections;
using System.Text;

namespace Tumblebox;

/// <summary>What the game needs of archives: bundles of levels that are downloaded, read and packed.</summary>
public static class ZipUtils
{
    /// <summary>An entry as text, its name in any letter case; null when it is missing or empty, and on any error.</summary>
    public static string? GetFileFromZip(string zipFileName, string fileInZip, string pass = "")
    {
        try
        {
            return new ZipReader(File.ReadAllBytes(zipFileName)).Read(fileInZip, pass) is { Length: > 0 } content ? Encoding.UTF8.GetString(content) : null;
        }
        catch (Exception error) when (IsExpected(error))
        {
            return null;
        }
    }

    /// <summary>0 on any error.</summary>
    public static int GetFileCount(string zipFileName)
    {
        try
        {
            return new ZipReader(File.ReadAllBytes(zipFileName)).count;
        }
        catch (Exception error) when (IsExpected(error))
        {
            return 0;
        }
    }

    /// <summary>Steps for a routine. When the download fails, the file that is already there stays as it is.</summary>
    public static IEnumerator DownloadAndSaveFile(string url, string targetFile, Action<bool>? onComplete = null)
    {
        using var request = HttpRequest.Get(url);
        request.Send();
        yield return request;
        onComplete?.Invoke(Save(request, targetFile));
    }

    /// <summary>Packs all files under a folder, but for those with an extension in <paramref name="exclude"/> (".meta").</summary>
    public static void CompressFolder(string outPathname, string? password, string folderName, ICollection<string>? exclude = null)
    {
        using var archive = new ZipWriter(File.Create(outPathname), password);
        AddFolder(folderName);
        archive.Finish();

        void AddFolder(string folder)
        {
            foreach (var file in Directory.EnumerateFiles(folder).Where(f => exclude?.Contains(Path.GetExtension(f)) != true))
                archive.Add(Path.GetRelativePath(folderName, file).Replace('\\', '/'), File.ReadAllBytes(file), File.GetLastWriteTime(file));
            foreach (var inner in Directory.EnumerateDirectories(folder))
                AddFolder(inner);
        }
    }

    static bool Save(HttpRequest request, string targetFile)
    {
        var error = request.error;
        if (request.result == HttpRequest.Result.DONE)
        {
            try
            {
                if (DiskUtils.GetAvailableBytes() is >= 0 and var room && room < request.bytes.Length)
                    throw new IOException("There is no room for it.");
                SafeFile.Write(targetFile, request.bytes);
                return true;
            }
            catch (Exception e) when (IsExpected(e))
            {
                error = e.Message;
            }
        }
        Log.Error($"ZipFilesLoader DownloadAndExtractZip url:{request.url} error:{error}");
        return false;
    }

    static bool IsExpected(Exception error) => error is IOException or InvalidDataException or UnauthorizedAccessException;
}
