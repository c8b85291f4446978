namespace Tumblebox;

/// <summary>The player's lives, and those that are kept for later.</summary>
public sealed class ProfileLives() : ProfileEntry("lives")
{
    const int COUNT_KEY = 0x35A7C96E;

    MaskedCount m_count = new(COUNT_KEY);

    /// <summary>Lives before and after; also raised when they are the same.</summary>
    public static event Action<int, int>? OnCountChanged;

    [Saved]
    public int count
    {
        get => m_count.value;
        set
        {
            var before = m_count.value;
            m_count.value = value;
            Events.Raise(OnCountChanged, before, m_count.value);
        }
    }

    /// <summary>By the clock of <see cref="LivesManager.GetTime"/>.</summary>
    [Saved] public DateTime nextRechargeTime { get; set; }

    /// <summary>Until then a level costs no life. In UTC: who travels has as many hours as were given.</summary>
    [Saved] public DateTime unlimitedEndTime { get; set; }

    /// <summary>The oldest come first.</summary>
    public List<LifeVoucher> vouchers { get; set; } = null!;

    public override void Reset()
    {
        base.Reset();
        count = Config.GetValue("profile.initialLives", 0);
        vouchers = [.. Enumerable.Range(0, Config.GetValue("profile.initialLifeVouchers", 0)).Select(static _ => new LifeVoucher(LifeVoucher.SourceType.REWARD, 1))];
    }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        if (!data.isAbsent)
            vouchers = [.. data["vouchers"].Select(static node => new LifeVoucher(node))];
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = base.Save(timestamp);
        json[Profile.IN_UTC] = true;
        json["vouchers"] = JsonNode.NewArray(vouchers.Select(static voucher => voucher.Serialize()));
        return json;
    }
}
