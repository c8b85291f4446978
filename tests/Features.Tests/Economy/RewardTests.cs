/*
 * Checks rewards from the table to the player: reading and multiplying them, drawing alternatives,
 * replacing tables from a remote payload, claiming, and queueing what is shown later. Read builds
 * a reward from JSON, the way in which the multiplier applies, while other tests construct rewards
 * directly. Tests that draw first load a small table of their own into RewardManager and then ask
 * GetRewards for it. One test takes the game's own JSON resources instead and compares what is
 * shown with what is bought.
 */
namespace Tumblebox.Tests;

public sealed class RewardTests : IDisposable
{
    readonly PrizeGame m_game = new();

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// With two dollar signs only double braces insert a value, so the single ones stay part of the
    /// JSON.
    /// </summary>
    static Reward Read(string type, int amount) => new(JsonNode.Parse($$"""{"type": "{{type}}", "amount": {{amount}}}"""));

    /// <summary>
    /// Case, underscores, spaces and a plural ending make no difference, and several kinds have
    /// further names. Unknown text and null give NONE instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("Super_Hint", Reward.Type.SUPER_HINT)]
    [InlineData("super hints", Reward.Type.SUPER_HINT)]
    [InlineData("x2weekly", Reward.Type.DOUBLE_WEEKLY)]
    [InlineData("lightningstorm", Reward.Type.SUPER_LIGHTNING)]
    [InlineData("activatefan", Reward.Type.CHARGED_FAN)]
    [InlineData("gem", Reward.Type.NONE)]
    [InlineData(null, Reward.Type.NONE)]
    public void KindsHaveManyNames(string? text, Reward.Type type) => Assert.Equal(type, Reward.ParseType(text));

    [Fact]
    public void WhatIsSavedReadsBackAsItWas()
    {
        // The multiplier is set before the prize is read, so 50 becomes 100 once. If loading
        // multiplied again, three rounds would end at 800.
        Config.SetRawEntry("game.rewardMultiplier", 2);
        foreach (var type in Enum.GetValues<Reward.Type>())
            Assert.Equal(type, Reward.ParseType(new Reward(type, 1).Serialize()["type"].asString));
        Profile.openRewards.Add([Read("coin", 50)], "test");
        for (var i = 0; i < 3; i++)
        {
            Profile.Save();
            Profile.Load();
        }
        Assert.Equal((Reward.Type.COIN, 100), (Profile.openRewards.prizes[0].rewards[0].type, Profile.openRewards.prizes[0].rewards[0].amount));
    }

    /// <summary>
    /// Coins are rounded to steps of five and never fall below five: 12 gives 10, 13 gives 15, and
    /// 5 times 1.5 is 7.5, which gives 10. Other kinds are whole numbers of at least one, and 4.5
    /// hints become 4.
    /// </summary>
    [Theory]
    [InlineData(1, "coin", 12, 10)]
    [InlineData(1, "coin", 13, 15)]
    [InlineData(1, "coin", 0, 5)]
    [InlineData(1, "hint", 0, 1)]
    [InlineData(1.5, "coin", 5, 10)]
    [InlineData(1.5, "hint", 3, 4)]
    [InlineData(0.5, "coin", 50, 25)]
    public void TablesAreMultipliedAndNeverGiveNothing(float multiplier, string type, int written, int given)
    {
        Config.Set("game.rewardMultiplier", multiplier);
        Assert.Equal(given, Read(type, written).amount);
    }

    [Fact]
    public void AlternativesAreDrawnByTheirWeights()
    {
        const int DRAWS = 100_000;
        RewardManager.Load(JsonNode.Parse("""{"test": [[{"type": "hint", "amount": 1, "weight": 70}, {"type": "magnet", "amount": 1, "weight": 25}, {"type": "none", "weight": 5}]]}"""));
        // A draw of "none" adds no reward at all, so the 100,000 draws give fewer entries and only
        // two kinds are counted.
        var drawn = Enumerable.Range(0, DRAWS).SelectMany(static _ => RewardManager.GetRewards("test")!).CountBy(static r => r.type).ToDictionary();
        // The weights add up to 100, so 70 means a share of 0.7. The margin of 0.01 is about seven
        // standard deviations at this number of draws, so chance will hardly break the test.
        Assert.InRange(drawn[Reward.Type.HINT] / (float)DRAWS, 0.69f, 0.71f);
        Assert.InRange(drawn[Reward.Type.MAGNET] / (float)DRAWS, 0.24f, 0.26f);
        Assert.Equal(2, drawn.Count);
    }

    [Fact]
    public void ARemotePayloadReplacesTheTablesItNamesUpToItsFirstFault()
    {
        // The first table is replaced, the second is no list and ends the reading, and the third
        // keeps its 15 coins although its own entry is valid. Text that isn't JSON changes nothing
        // and throws nothing.
        RewardManager.LoadRemote("""{"levelChest": [[{"type": "coin", "amount": 500}]], "starChest": 5, "miniGame": [[{"type": "coin", "amount": 500}]]}""");
        RewardManager.LoadRemote("no JSON");
        Assert.Equal([500, 10, 15], new[] { "levelChest", "starChest", "miniGame" }.Select(static id => RewardManager.GetRewards(id)![0].amount));
    }

    [Fact]
    public void AClaimGivesEverythingAndReportsItOnce()
    {
        var before = (Profile.player.coins, Profile.player.hints, Profile.player.extraTime.count);
        // Nine vouchers leave room for the life reward, which goes into the bank and not into the
        // count.
        PrizeGame.lives.vouchers = [.. Enumerable.Range(0, 9).Select(static _ => new LifeVoucher(LifeVoucher.SourceType.REWARD, 1))];
        PrizeGame.lives.count = 3;
        // The 20 minutes still running must be kept, so that 30 more make 50.
        Profile.player.chargedFan.unlimitedEndTime = OnlineTimeManager.utcNow.AddMinutes(20);
        Reward[] rewards =
        [
            new(Reward.Type.COIN, 50), new(Reward.Type.COIN, 25), new(Reward.Type.HINT, 2), new(Reward.Type.EXTRA_TIME, 1), new(Reward.Type.LIFE, 3),
            new(Reward.Type.REFILL_LIFE, 9), new(Reward.Type.UNLIMITED_CHARGED_FAN, 30), new(Reward.Type.NONE, 4),
        ];
        // The source given as an argument wins over the "rewardSource" in the values, while other
        // entries such as "tier" pass into the report.
        RewardManager.Claim(rewards, "test", new() { ["rewardSource"] = "other", ["tier"] = 2 });
        Assert.Equal((before.coins + 75, before.hints + 2, before.count + 1), (Profile.player.coins, Profile.player.hints, Profile.player.extraTime.count));
        // The refill brings the count from three to five, whatever its amount of nine says.
        Assert.Equal((10, 5), (PrizeGame.lives.vouchers.Count, PrizeGame.lives.count));
        Assert.Equal(50, (Profile.player.chargedFan.unlimitedEndTime - OnlineTimeManager.utcNow).TotalMinutes, 1);
        var (id, values) = Assert.Single(m_game.reports);
        Assert.Equal(("rewardReceived", "test", 75, 3, 2), (id, values["rewardSource"], values["coinsReceived"], values["livesReceived"], values["tier"]));
        // An unknown table and an empty list must not leave a report, so the one from above
        // remains the only one.
        RewardManager.Claim("unknown", "test");
        RewardManager.Claim([], "test");
        Assert.Single(m_game.reports);
    }

    [Fact]
    public void SpareLivesAreDrawnAsFarAsThereIsRoom()
    {
        RewardManager.Load(JsonNode.Parse("""{"test": [[{"type": "life", "amount": 3}]]}"""));
        PrizeGame.lives.vouchers = [.. Enumerable.Range(0, 8).Select(static _ => new LifeVoucher(LifeVoucher.SourceType.REWARD, 1))];
        // The bank holds ten: with eight in it, a reward of three lives is cut to two.
        Assert.Equal(2, Assert.Single(RewardManager.GetRewards("test")!).amount);
        PrizeGame.lives.vouchers.AddRange(PrizeGame.lives.vouchers[..2]);
        // With a full bank the reward is left out, not returned with an amount of zero.
        Assert.Empty(RewardManager.GetRewards("test")!);
    }

    /// <summary>What is shown and what is given are often drawn apart.</summary>
    [Fact]
    public void PrizesShownBeforehandAreThoseThatAreGiven()
    {
        var tables = JSONUtils.LoadResource("JSON/Rewards.json");
        var products = JSONUtils.LoadResource("JSON/Store.json")["products"].ToDictionary(static p => p["id"].asString);
        // Faults are collected and compared at the end, so one run names each table that needs
        // work.
        var faults = new List<string>();
        foreach (var (id, slots) in tables.members)
        {
            // A table drawn twice gives the same prizes only if each slot has a single
            // alternative; tables whose name begins with "cards" are exempt from that rule alone.
            // Lives are ruled out because their amount depends on the room in the bank at the time
            // of the draw.
            if (slots.count > 8 || slots.Any(static slot => slot.count == 0) || !id.StartsWith("cards", StringComparison.Ordinal) && slots.Any(static slot => slot.count != 1)
                || slots.SelectMany(static slot => slot).Any(static r => Reward.ParseType(r["type"].asString) is Reward.Type.NONE or Reward.Type.LIFE))
            {
                faults.Add(id);
            }
        }
        // Every sixth step of the endless sale is bought.
        for (var i = 0; i < 13 && products.ContainsKey("endlessSale01"); i++)
        {
            // Product names have two digits and table names don't: for i = 1, endlessSale02 is
            // compared with the table endlessSale10. Case and a plural s are ignored, but the
            // order of the prizes counts.
            var bought = products[$"endlessSale{i + 1:D2}"]["payouts"].Select(static p => (p["subType"].asString.TrimEnd('s').ToLowerInvariant(), p["quantity"].asInt));
            var shown = tables[$"endlessSale{4 + 6 * i}"].Select(static slot => (slot[0]["type"].asString.TrimEnd('s').ToLowerInvariant(), slot[0]["amount"].asInt));
            if (!bought.SequenceEqual(shown))
                faults.Add($"endlessSale{4 + 6 * i} shows {string.Join(' ', shown)}, but {string.Join(' ', bought)} is bought");
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void RewardsThatWaitToBeSeenAreOneOfAKind()
    {
        var first = new Reward(Reward.Type.COIN, 50);
        FeedbackManager.AddToFeedbackList([first, new(Reward.Type.COIN, 25), new(Reward.Type.LIFE, 2), new(Reward.Type.UNLIMITED_LIFE, 60), new(Reward.Type.HINT, 1)]);
        // The two coin rewards are merged into 75 in the list, while the caller's own object must
        // keep its 50.
        Assert.Equal((50, 75, 2), (first.amount, FeedbackManager.getCoinsTypeInFeedbackList!.amount, FeedbackManager.getLivesTypeInFeedbackList!.amount));
        Assert.Equal((false, true), (FeedbackManager.isThereAnyLivesTypeInFeedbackList, FeedbackManager.isThereAnyBoostersTypeInFeedbackList));
    }
}
