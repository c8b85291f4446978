namespace Tumblebox;

/// <summary>The player has none of the booster left that would help now.</summary>
public sealed class NotEnoughBoostersPopup : BoosterPackPopup
{
    [Part] SceneObject m_hintIcon = null!;
    [Part] SceneObject m_superHintIcon = null!;
    [Part] SceneObject m_magnetIcon = null!;
    [Part] SceneObject m_freezeTimeIcon = null!;
    Boost.Type m_boostType;

    protected override int owned => Profile.player[m_boostType];

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (param == null)
            return;
        m_boostType = GetParam(param, "type", Boost.Type.HINT);
        m_hintIcon.SetActive(m_boostType == Boost.Type.HINT);
        m_superHintIcon.SetActive(m_boostType == Boost.Type.SUPER_HINT);
        m_magnetIcon.SetActive(m_boostType == Boost.Type.MAGNET);
        m_freezeTimeIcon.SetActive(m_boostType == Boost.Type.FREEZE_TIME);
        Offer("game.boosts", JSONUtils.EnumToKey(m_boostType), m_boostType switch
        {
            Boost.Type.HINT => "notEnoughBoostersPopupHint",
            Boost.Type.SUPER_HINT => "notEnoughBoostersPopupSuperHint",
            Boost.Type.MAGNET => "notEnoughBoostersPopupMagnet",
            Boost.Type.FREEZE_TIME => "notEnoughBoostersPopupFreezeTime",
        }, "{0}");
    }

    protected override void Give(int amount) => Profile.player[m_boostType] += amount;
}
