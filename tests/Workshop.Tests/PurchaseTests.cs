/*
 * Opens each popup after the game has started and treats it as a seller if it shows a price. Every
 * seller goes through the same course: a declined purchase, the notice about it, the way back to
 * the window, and a purchase that succeeds. Faults are gathered in m_faults and reported together
 * with the host's errors.
 */
namespace Tumblebox.Workshop.Tests;

/// <summary>Every window that takes money, in the hands of somebody whose card is refused at first.</summary>
public sealed class PurchaseTests
{
    readonly HeadlessHost m_host = new() { clock = Openings.NOW, frameTime = 0.05 };
    readonly List<string> m_faults = [];

    [Fact]
    public void WhoCouldNotPayIsToldAndBuysOnceAfterwards()
    {
        m_host.Start(GameStart.Run);
        Assert.True(m_host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName.Length > 0));
        ScreenManager.Close();
        var openings = new Openings();
        var sellers = 0;
        foreach (var id in Openings.popups.ToList())
        {
            openings.Open(id);
            m_host.RunSeconds(1);
            if (FindPrice() == null)
                continue;
            sellers++;
            Buy(id, PurchaseAnswer.DECLINE, 0);
            Expect(id, "says nothing", PopupManager.currentPopupName == "purchaseFailed");
            PopupManager.GetCurrentPopup()!.OnClick("ConfirmButton");
            m_host.RunSeconds(1);
            // Confirming the notice must lead back to the same window, for the second purchase is
            // made there.
            Expect(id, "doesn't come back", PopupManager.currentPopupName == Openings.NameOf(id));
            Buy(id, PurchaseAnswer.BUY, 1);
        }
        // Windows without a price are passed over silently, so a price search that finds nothing
        // would look like success without this count.
        Assert.True(sellers > 15, $"Only {sellers} windows sell something.");
        Assert.True(m_faults.Count == 0, string.Join('\n', m_faults.Concat(m_host.errors)));
    }

    /// <summary>
    /// A price is known by its look: a button that can be pressed, with a label that starts with
    /// "$". A popup must be open, otherwise this throws.
    /// </summary>
    static Button? FindPrice() => PopupManager.GetCurrentPopup()!.GetAllInChildren<Button>()
        .Find(static button => button.interactable && button.GetAllInChildren<Label>().Exists(static label => label.text.StartsWith('$')));

    /// <summary>With a double click.</summary>
    void Buy(string id, PurchaseAnswer answer, int expected)
    {
        // The answer has to be set before the click that asks for it.
        ServiceSettings.Set("purchases", answer);
        var (before, button) = (Profile.previousPurchases.purchases.Count, FindPrice());
        Expect(id, "sells nothing any more", button != null);
        if (button == null)
            return;
        button.Click();
        button.Click();
        m_host.RunSeconds(0.5);
        // With 3 purchases before, a declined one must leave 3 and an accepted one make 4,
        // although the button was clicked twice.
        Expect(id, $"sells {Profile.previousPurchases.purchases.Count - before} for \"{answer}\"", Profile.previousPurchases.purchases.Count == before + expected);
        Expect(id, "keeps its buyer waiting", !PurchaseLoadingOverlay.showing);
    }

    /// <summary>
    /// Notes the fault and goes on, so that the remaining windows are still tried.
    /// </summary>
    void Expect(string id, string fault, bool isFine)
    {
        if (!isFine)
            m_faults.Add($"{id} {fault}.");
    }
}
