/*
 * Checks the support codes that hand gifts to one player, the windows in which text is typed, and
 * the help desk's questions and conversation. The code tests build a UserSupportMessage for a
 * player id, encode it, and either decode it again or redeem it through the real popups, then
 * compare the profile. The desk tests open the windows through HelpshiftManager and let time run
 * until an answer has come. Except for the pure encoding test, each one starts the home game
 * first.
 */
using Gift = Tumblebox.UserSupportMessage.Payload.Type;

namespace Tumblebox.Tests;

public sealed class SupportTests : IDisposable
{
    /// <summary>
    /// A made-up id in the grouped form. The code is bound to it: another last character is enough
    /// to have the code refused.
    /// </summary>
    const string PLAYER = "1234-5678-9ABC";

    readonly HomeGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ACodeIsForOnePlayer()
    {
        foreach (var type in Enum.GetValues<Gift>())
        {
            // 32767 is the largest value of a signed 16-bit number, so the round trip covers the
            // upper end of that range. The second gift has the value 0 and still has to be read
            // back.
            var code = new UserSupportMessage(PLAYER, type, 32767, Gift.LEVEL, 0).Encode();
            // Typed as a person might: mixed case, a hyphen and spaces, O for 0 and l for 1.
            // Decoding has to undo all of that, since encoding the result again must give the same
            // code.
            var typed = $" {code[..4].ToUpperInvariant()}-{code[4..8]} {code[8..].Replace('0', 'O').Replace('1', 'l')}";
            var read = new UserSupportMessage(PLAYER.ToLowerInvariant(), typed);
            Assert.Equal((code, type, 32767, Gift.LEVEL), (read.Encode(), read.payloads[0].type, read.payloads[0].value, read.payloads[1].type));
            Assert.Throws<ArgumentException>(() => new UserSupportMessage("1234-5678-9ABD", code));
            Assert.Throws<ArgumentException>(() => new UserSupportMessage(PLAYER, code[..15]));
            // A shortened code and one with its fifth character overwritten are refused too, with
            // the same exception as a wrong player.
            Assert.Throws<ArgumentException>(() => new UserSupportMessage(PLAYER, code[..4] + "c" + code[5..]));
        }
    }

    [Fact]
    public void WhatACodeGaveDoesNotFlyInAtHomeWhenSomeOfItIsSpent()
    {
        m_game.Start(static () => Profile.player.coins = 0);
        UserSupportInputPopup.Claim(new(AnalyticsManager.userID, Gift.COINS, 300));
        // The coins are booked already, and this amount is what home has yet to show flying in.
        // Paying cancels it: 300 - 100 leaves 200 and nothing to come.
        Assert.Equal(300, FeedbackManager.coinsToCome);
        CoinPurchaseFlow.Pay(100);
        Assert.Equal((200, 0), (Profile.player.coins, FeedbackManager.coinsToCome));
    }

    [Fact]
    public void ACodeWorksOnceEvenIfAPartOfItFails()
    {
        // Who gets a code after a purchase that went wrong may be without a shop still.
        m_game.host.SetServices("""{"billing": "OFFLINE"}""");
        m_game.Start(static () => Profile.player.coins = 0);
        Redeem(new(AnalyticsManager.userID, Gift.COINS, 300, Gift.PRODUCT, 900));
        // The product cannot be delivered without billing, but the coins of the same code are
        // kept.
        Assert.Equal(300, Profile.player.coins);
        Redeem(new(AnalyticsManager.userID, Gift.PRODUCT, 0));
        Assert.True(Profile.player.coins > 300);
        Profile.player.coins = 300;

        // A listener for each of the two gifts throws, so neither gift may depend on its listeners
        // finishing.
        LivesManager.OnVoucherAdded += static _ => throw new InvalidOperationException("A fault in a listener.");
        ProfilePlayer.OnCoinCountChanged += static (_, _) => throw new InvalidOperationException("A fault in a listener.");
        var message = new UserSupportMessage(AnalyticsManager.userID, Gift.LIVES_VOUCHER, 3, Gift.COINS, 20);
        Redeem(message);
        Redeem(message);
        // The code is entered twice and counts once: 300 + 20 = 320, with a single voucher of 3.
        Assert.Equal((320, 1), (Profile.player.coins, Profile.lives.vouchers.Count(static voucher => voucher.count == 3)));

        Redeem(new(AnalyticsManager.userID, Gift.LEVEL, 120, Gift.ALL_BOOSTS, 2));
        // A gift of level 120 leaves the stored progress at 119. Redeem sets the boosts to 0
        // first, so the 2 is what the code gave.
        Assert.Equal((119, 2, 2), (Profile.progress.level, Profile.player.magnets, Profile.player.superLightning.count));
        Profile.Load();
        // Read back from disk. Five redemptions with one repeated code leave four messages.
        Assert.Equal((119, 4), (Profile.progress.level, Profile.support.messages.Count));

        // Enters a code through the popup, already filled in, and confirms the feedback. The
        // feedback popup has to appear for a repeated code or a partly failed one as well.
        void Redeem(UserSupportMessage message)
        {
            (Profile.player.magnets, Profile.player.superLightning.count) = (0, 0);
            PopupManager.Show("userSupportInput", null, "code", message.Encode(), "redeem", true);
            m_game.host.RunSeconds(1);
            Assert.Equal("userSupportFeedback", PopupManager.currentPopupName);
            m_game.Tap(HomeGame.popup, "ConfirmButton", 3);
            PopupManager.Close();
        }
    }

    /// <summary>Although what is typed goes into their field.</summary>
    [Theory]
    [InlineData("userSupportInput")]
    [InlineData("teamsChatSendMessage")]
    [InlineData("nickname")]
    public void EscapeClosesWindowsToTypeInAtOnce(string popup)
    {
        m_game.Start();
        PopupManager.Show(popup);
        m_game.host.RunSeconds(1);
        // Puts text into the field, so the Escape that follows arrives while somebody is typing.
        m_game.host.Type("a");
        m_game.host.Press(Key.ESCAPE);
        Assert.False(PopupManager.showing);
    }

    [Fact]
    public void TheDeskAnswersWhileThePlayerPlaysOn()
    {
        m_game.Start();
        HelpshiftManager.ShowFAQ();
        m_game.host.RunSeconds(0.5);
        m_game.Tap(Scene.Find<SupportQuestions>()!, "WriteButton");
        m_game.host.Type("Are you a robot?");
        m_game.host.Press(Key.ENTER);
        m_game.host.RunSeconds(1);
        m_game.host.Press(Key.ESCAPE);
        m_game.host.RunSeconds(15);
        // The conversation is closed and no answer has come after 15 seconds; 40 seconds later the
        // indicator at home has to count one.
        Assert.Equal((null, 0), (Scene.Find<SupportConversation>(), HSEventsListener.UnreadSupportMessages));
        m_game.host.RunSeconds(40);
        Assert.Equal("1", HomeGame.Read(HomeGame.main.GetInChildren<SupportRequestUpdateIndicator>()!, "Text"));

        HelpshiftManager.ShowConversation();
        m_game.host.RunSeconds(0.5);
        Assert.Contains(Scene.Find<SupportConversation>()!.GetAllInChildren<Label>(), static label => label.text.Contains("so am I."));
        m_game.host.Press(Key.ESCAPE);
        m_game.host.RunSeconds(12);
        // Reading the answer clears the count, and it stays at 0 after the window is closed.
        Assert.Equal(0, HSEventsListener.UnreadSupportMessages);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void OwnWordsAreSeenHoweverMuchWasWrittenBefore()
    {
        m_game.Start();
        // The messages arrive before the conversation is opened, so it starts out long.
        for (var i = 0; i < 100; i++)
            SupportDesk.HandlePush(new Dictionary<string, string> { ["message"] = $"{i}" });
        HelpshiftManager.ShowConversation();
        m_game.host.RunSeconds(0.5);
        m_game.host.Type("Thanks!");
        m_game.host.Press(Key.ENTER);
        m_game.host.RunSeconds(0.5);
        Assert.Contains(Scene.Find<SupportConversation>()!.GetAllInChildren<Label>(), static label => label.text == "Thanks!");
    }

    [Fact]
    public void TheLastAnswerUnfoldsInSight()
    {
        m_game.Start();
        HelpshiftManager.ShowFAQ();
        m_game.host.RunSeconds(0.5);
        var list = Scene.Find<SupportQuestions>()!.GetInChildren<ScrollView>()!;
        // The last question is the critical one: its answer unfolds below it, where the list ends.
        var last = list.content!.GetChild(list.content.childCount - 1);
        last.sceneObject.FindChild("Question")!.Get<Button>()!.Click();
        m_game.host.RunSeconds(0.5);
        var answer = last.sceneObject.FindChild("AnswerText")!.Get<Label>()!.rectTransform;
        // The answer and the list have different parents, so the corner goes through world space
        // into the list's own space before its height is compared with the visible range.
        Assert.InRange(list.rectTransform.ToLocal(answer.ToWorld(new(answer.rect.position, 0))).Y, list.rectTransform.rect.y, list.rectTransform.rect.yMax);
    }
}
