/*
 * Starts the game, waits until the loader is gone and a screen is shown, closes that screen and
 * then goes through all openings once per language. Faults are gathered in m_faults instead of
 * ending the test, so one run names them all. Doubles are dropped at the end, since many faults
 * return in each language.
 */
namespace Tumblebox.Workshop.Tests;

/// <summary>Opens every popup and every screen in each state that the table of openings lists, in every language.</summary>
public sealed class OpeningsTests
{
    /// <summary>
    /// Frames between opening a view and judging it, 0.15 seconds at this host's frame time.
    /// </summary>
    const int SETTLED = 3;

    readonly HeadlessHost m_host = new() { clock = Openings.NOW, frameTime = 0.05 };
    readonly List<string> m_faults = [];

    [Fact]
    public void EverythingOpensAndSaysWhatItHasToSay()
    {
        m_host.Start(GameStart.Run);
        Assert.True(m_host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName.Length > 0));
        ScreenManager.Close();
        var openings = new Openings();
        var ids = Openings.popups.Concat(Openings.screens).ToList();
        // Several ids can lead to one name, so the ids are turned into names before they are
        // compared with the known ones.
        m_faults.AddRange(Openings.known.Except(ids.Select(Openings.NameOf)).Select(static name => $"\"{name}\" has no line in Openings.json."));
        foreach (var language in StringManager.languageIDs)
        {
            StringManager.LoadLanguage(language);
            foreach (var id in ids)
                Open(openings, id, language);
        }
        Assert.True(m_faults.Count == 0, string.Join('\n', m_faults.Distinct()));
    }

    void Open(Openings openings, string id, string language)
    {
        // Errors from before this opening are skipped below, so that only new ones are put down to
        // this id.
        var known = m_host.errors.Count;
        openings.Open(id);
        m_host.RunFrames(SETTLED);
        m_faults.AddRange(m_host.errors.Skip(known).Select(error => $"{id}: {error}"));
        // A popup lies over the screen, so it is the one to judge while it shows.
        View? view = PopupManager.showing ? PopupManager.GetCurrentPopup() : ScreenManager.GetCurrentScreen();
        if (view == null || view.name != Openings.NameOf(id))
            m_faults.Add($"{id} doesn't open, or closes by itself.");
        else
            m_faults.AddRange(view.GetAllInChildren<Label>().Where(static l => !l.hasRoom && !l.hasEllipsis).Select(l => $"{id}: \"{l.text}\" doesn't fit {l} ({language})."));
    }
}
