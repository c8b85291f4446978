namespace Tumblebox.Tests;

public sealed class SavedTests
{
    enum Mood { CALM, VERY_HAPPY }

    sealed class Friend
    {
        [Saved] public string name { get; set; } = "";
        [Saved("years")] public int age { get; set; }
    }

    sealed class Diary
    {
        [Saved] public Mood mood { get; set; }
        [Saved] public DateTime written { get; set; }
        [Saved] public float[] scores { get; set; } = [];
        [Saved] public HashSet<string> places { get; set; } = [];
        [Saved] public List<Friend> friends { get; set; } = [];
        [Saved] public Friend? best { get; set; }
        [Saved] public Friend self { get; } = new();
        public int secret { get; set; }
    }

    [Fact]
    public void KeepsWhatIsMarkedAndReadsTheRestAsNothing()
    {
        var diary = new Diary { mood = Mood.VERY_HAPPY, written = new(2026, 12, 24, 18, 30, 5), scores = [0.5f, 2], places = ["sea"], friends = [new() { name = "Bo", age = 7 }], secret = 3 };
        diary.self.name = "Ada";
        var json = SavedAttribute.Save(diary).ToString();
        Assert.Equal("""{"mood":"veryHappy","written":"20261224183005","scores":[0.5,2],"places":["sea"],"friends":[{"name":"Bo","years":7}],"best":null,"self":{"name":"Ada","years":0}}""", json);

        var read = new Diary { best = new() };
        SavedAttribute.Load(read, JsonNode.Parse(json));
        Assert.Equal(json, SavedAttribute.Save(read).ToString());
        SavedAttribute.Load(read, JsonNode.absent);
        Assert.Equal((Mood.CALM, default, 0, 0, null, ""), (read.mood, read.written, read.scores.Length, read.friends.Count, read.best, read.self.name));
        SavedAttribute.Load(read, JsonNode.Parse("""{"places": ["sea", "sea"], "friends": [null, {"name": "Bo"}, 0]}"""));
        Assert.Single(read.places);
        Assert.Equal("Bo", Assert.Single(read.friends).name);
    }
}
