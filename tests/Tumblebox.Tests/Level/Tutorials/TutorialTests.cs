namespace Tumblebox.Tests;

public sealed class TutorialTests : IDisposable
{
    readonly LevelGame m_game = new(hasScreen: true, hasPlainToys: false);

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void WhatALessonSaysFitsInEveryLanguage()
    {
        var container = Utils.FindTransform(ScreenManager.GetCurrentScreen()!.transform, "TutorialContainer")!;
        var faults = new List<string>();
        foreach (var language in StringManager.languageIDs)
        {
            StringManager.LoadLanguage(language);
            foreach (var entry in TutorialManager.properties)
            {
                var lesson = Resources.Load<Template>(entry.prefab)!.Create(container, active: false);
                lesson.Get<Tutorial>()!.enabled = false;
                lesson.SetActive(true);
                var label = lesson.GetInChildren<Label>(inactive: true)!;
                if (!label.hasRoom || label.text.Length == 0)
                    faults.Add($"{entry.id} ({language}): \"{label.text}\"");
                lesson.DestroyNow();
            }
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void ABoostBeforeALevelIsTaughtUntilItIsChosen()
    {
        Profile.progress.level = TutorialManager.GetProperties("extraTime")!.level;
        Profile.player.extraTime.count = 1;
        // After hours the window was taken away, and nobody has answered it.
        PopupManager.Show("preGame");
        PopupManager.Close();
        PopupManager.Show("preGame");
        var (element, badge) = (Find("Boosts/ExtraTime"), Find("Ribbon/TitleHard"));
        m_game.host.RunSeconds(1);
        Assert.NotEqual(("Boosts", "Ribbon"), (element.parent!.name, badge.parent!.name));
        m_game.host.Tap(new(element.position.X, element.position.Y));
        m_game.host.RunSeconds(0.5);
        Assert.True(Profile.player.extraTime.selected);
        Assert.Equal(("Boosts", "Ribbon", true), (element.parent!.name, badge.parent!.name, Profile.tutorials.completed.Contains("extraTime")));

        // The same stroke must not close the window behind the lesson.
        m_game.Tap("CloseButton");
        PopupManager.Show("preGame");
        m_game.host.RunSeconds(1);
        m_game.host.Press(Key.ESCAPE);
        m_game.host.RunSeconds(0.5);
        Assert.Equal(("preGame", "Boosts"), (PopupManager.currentPopupName, element.parent!.name));
        Assert.Empty(m_game.host.errors);

        static Transform Find(string name) => Utils.FindTransform(PopupManager.GetCurrentPopup()!.transform, name)!;
    }

    [Fact]
    public void AMissedLessonIsCaughtUpOnWhereItsElementComesAgain()
    {
        Config.SetValue("tutorials.inGameEnabled", true);
        var (cage, crate) = (TutorialManager.GetProperties("cage")!, TutorialManager.GetProperties("crate")!);
        var next = new LevelProperties(JsonNode.Parse("""{"duration": 60, "goals": [[{"id": "apple", "container": "cage"}, {"id": "pea", "container": "crate"}]], "board": []}"""));
        Profile.progress.level = cage.level + 10;
        Assert.Equal(crate.level, TutorialManager.GetMissedInGameTutorialLevel(next));
        Profile.tutorials.completed.Add("crate");
        Assert.Equal(cage.level, TutorialManager.GetMissedInGameTutorialLevel(next));

        // Its own level gives a lesson each time that it is played.
        Assert.Equal((true, true), (TutorialManager.HasInGameTutorial(crate.level), TutorialManager.HasInGameTutorial(cage.level)));

        var saved = Profile.tutorials.Save(default);
        Profile.tutorials.Reset();
        Profile.tutorials.Load(saved, 1);
        Assert.Equal(["crate"], Profile.tutorials.completed);
        Profile.progress.level = cage.level;
        Assert.Equal(-1, TutorialManager.GetMissedInGameTutorialLevel(next));
    }
}
