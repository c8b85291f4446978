namespace Tumblebox.Engine;

/// <summary>Lines for whoever looks into a fault. They go to the console, and to whoever listens; from any thread, one at a time.</summary>
public static class Log
{
    static readonly Lock TURN = new();

    public enum Level
    {
        INFO,
        WARNING,
        ERROR,
    }

    static HashSet<string>? m_said;

    public static event Action<Level, string>? OnWritten;

    public static void Info(string text) => Write(Level.INFO, text);
    public static void Warning(string text) => Write(Level.WARNING, text);
    public static void Error(string text) => Write(Level.ERROR, text);

    /// <summary>For what is asked for in every frame, and would be missed in every frame.</summary>
    public static void ErrorOnce(string text)
    {
        lock (TURN)
        {
            if (!(m_said ??= []).Add(text))
                return;
        }
        Error(text);
    }

    static void Write(Level level, string text)
    {
        lock (TURN)
        {
            try
            {
                var writer = level == Level.INFO ? Console.Out : Console.Error;
                writer.WriteLine(level == Level.INFO ? text : $"{level}: {text}");
            }
            catch (Exception error) when (SafeFile.IsRefusal(error))
            {
                // Many desktops write it into a file, and nobody is to lose the game with the disk's last room.
            }
            OnWritten?.Invoke(level, text);
        }
    }
}
