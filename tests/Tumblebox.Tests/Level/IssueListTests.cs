namespace Tumblebox.Tests;

public sealed class IssueListTests : ViewsFixture
{
    readonly List<(bool canceled, Dictionary<string, object?>? param)> m_answers = [];

    public IssueListTests() => StartInterface(popups: """
        {
          "levelEditorErrors": {"prefab": "Prefabs/UI/Popups/LevelEditorErrors", "create": "show"},
          "levelEditorValidator": {"prefab": "Prefabs/UI/Popups/LevelEditorValidator", "create": "show"}
        }
        """);

    [Fact]
    public void AClickOnAnIssueAnswersWhichLevelToOpen()
    {
        TestFolders.Write("JSON/Levels.json", """{"count": 2, "pathFormat": {"normal": "JSON/Levels/normal{0}.json", "easy": "JSON/Levels/normal{0}.json"}}""");
        TestFolders.Write("JSON/Levels/normal1.json", """{"goals": [[{"id": "?"}]]}""");
        TestFolders.Write("JSON/Levels/normal2.json", """{"ease": 0, "goals": []}""");
        new SceneObject("Levels").Add<LevelManager>().Init();
        Show("levelEditorValidator");
        var rows = Scene.FindAll<LevelEditorValidatorIssue>().Select(row => $"{row}").ToList();
        Assert.Equal(4, rows.Count);
        Assert.Equal("Level 1 (easy) :: Info :: Goals contain random item (deprecated)", rows[1]);
        Assert.Equal("Level 2 (normal) :: Error :: No goal waves defined", rows[2]);

        var position = Scene.FindAll<LevelEditorValidatorIssue>().Last().transform.position;
        host.Tap(new(position.X, position.Y));
        var (canceled, param) = Assert.Single(m_answers);
        Assert.False(canceled);
        Assert.Equal([Level.Mode.STANDARD, "", 1, Level.Difficulty.EASY], new[] { "mode", "id", "level", "difficulty" }.Select(key => param![key]));
    }

    [Fact]
    public void EscapeClosesTheList()
    {
        List<ValidationIssue> issues = [];
        ItemValidator.Validate(new(JsonNode.Parse("""{"id": "plum", "type": "key", "templatePath": "Items/none", "tags": ["fruit"]}""")), issues, breakOnIssue: false);
        Show("levelEditorErrors", issues);
        Assert.Equal(["Item 'plum' :: Error :: Template file not found", "Item 'plum' :: Error :: Special items can't have tags"],
            Scene.FindAll<LevelEditorValidatorIssue>().Select(row => $"{row}"));
        host.Press(Key.ESCAPE);
        Assert.True(Assert.Single(m_answers).canceled);
    }

    void Show(string id, List<ValidationIssue>? issues = null)
    {
        PopupManager.Show(id, (canceled, param) => m_answers.Add((canceled, param)), "errors", issues);
        host.RunSeconds(1);
    }
}
