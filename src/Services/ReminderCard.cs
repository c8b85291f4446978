using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tumblebox.Services;

/// <summary>The one reminder that lies on the player's desktop, shown by the system's own program. A click brings the game back.</summary>
sealed partial class ReminderCard : IDisposable
{
    /// <summary>Other systems show none.</summary>
    const string PROGRAM = "notify-send";

    /// <summary>Stands beside every reminder, as on the window.</summary>
    const string ICON = "Textures/Logo/icon.png";

    /// <summary>The program takes its card away when it is interrupted.</summary>
    const int INTERRUPT = 2;

    /// <summary>The program doesn't know what it was asked for.</summary>
    const int REFUSED = 1;

    /// <summary>Older versions can't tell of a click. They show the card all the same when nobody asks them to.</summary>
    static readonly string[] ANSWERING = ["--action=open=Tumblebox", "--wait"];

    Process? m_program;

    public void Dispose() => Show(null);

    /// <summary>In the place of the last one; null for none.</summary>
    public void Show(Reminder? reminder)
    {
        if (m_program is { HasExited: false })
            Signal(m_program.Id, INTERRUPT);
        m_program = reminder == null ? null : Start(reminder, ANSWERING);
    }

    static Process? Start(Reminder reminder, string[] options)
    {
        try
        {
            var start = new ProcessStartInfo(PROGRAM) { RedirectStandardOutput = true, RedirectStandardError = true, UseShellExecute = false };
            foreach (var argument in (string[])["--app-name=Tumblebox", $"--icon={Folders.Find(ICON)}", .. options, "--", reminder.title, reminder.text])
                start.ArgumentList.Add(argument);
            var program = Process.Start(start)!;
            program.Exited += (_, _) =>
            {
                if (program.ExitCode == REFUSED && options.Length > 0)
                    Start(reminder, []);
                else if (program.StandardOutput.ReadToEnd().StartsWith("open", StringComparison.Ordinal))
                    WindowHost.ShowRunning([Reminders.ARGUMENT, reminder.data]);
            };
            program.EnableRaisingEvents = true;
            return program;
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException)
        {
            Log.Info($"The system shows no reminders; this one was \"{reminder.title}\".");
            return null;
        }
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Signal(int process, int signal);
}
