/*
 * Chooses an item's sounds and visual effects by its type and modifier, and plays those for
 * collecting. SetState asks for the grab sound when it enters GRABBED, and calls
 * PlayCollectEffects when it enters COLLECTING.
 */
namespace Tumblebox;

public partial class Item
{
    string GetGrabSound() => type switch
    {
        Type.KEY => "chestKeyGrab",
        Type.MYSTERY_BOX => "mysteryBoxGrab",
        Type.BAT => "pinataBatGrab",
        _ => "grab",
    };

    /// <summary>
    /// The first arm that fits wins, so the modifier goes before the type: a COIN that is an
    /// ELIMINATOR gives "eliminatorCollect". SPAMMER has no arm here and sounds like its type.
    /// </summary>
    string GetCollectSound() => (modifier, type) switch
    {
        (Modifier.ELIMINATOR, _) => "eliminatorCollect",
        (_, Type.COIN or Type.PICTURE_ITEMS or Type.DECORATION_ITEM or Type.HOLIDAY_CHALLENGE_ITEMS) => "collectCoin",
        (_, Type.TEAM_CHEST_KEYS or Type.PEARL) => "collectGem",
        (_, Type.CLOCK) => "extraTime",
        (_, Type.GARBAGE_BIN) => "garbageBinCollect",
        (_, Type.GARBAGE or Type.KEY or Type.MYSTERY_BOX) => "",
        (_, Type.COLOR_BOMB) => "colorBombCollect",
        (_, Type.LIGHTNING_BOLT) => "lightningBoltCollect",
        (_, Type.CAGE) => "cageBreak",
        (_, Type.ENLARGER) => "enlarger",
        (_, Type.SHRINKER) => "shrinker",
        (_, Type.DETONATOR) => "detonatorCollect",
        (_, Type.METEOR) => "meteorCollect",
        (_, Type.LASER) => "laserElement",
        (_, Type.COMET_SHOWER) => "meteorShowerCollect",
        (_, Type.WEEKLY) => "weeklyItemCollect",
        _ => "collect",
    };

    /// <summary>
    /// Kept apart from the sounds because the two don't match one to one: FAN_CHARGER has its own
    /// effect but the common sound, GARBAGE_BIN the other way round.
    /// </summary>
    string GetCollectEffect() => (modifier, type) switch
    {
        (Modifier.ELIMINATOR, _) => "eliminatorCollect",
        (Modifier.SPAMMER, _) => "spammerCollect",
        (_, Type.COIN or Type.PICTURE_ITEMS or Type.DECORATION_ITEM or Type.HOLIDAY_CHALLENGE_ITEMS) => "coinCollect",
        (_, Type.CLOCK) => "timeCollect",
        (_, Type.GARBAGE or Type.KEY or Type.CAGE) => "",
        (_, Type.COLOR_BOMB) => "colorBombCollect",
        (_, Type.LIGHTNING_BOLT) => "lightningCollect",
        (_, Type.FAN_CHARGER) => "fanChargeCollect",
        (_, Type.DUPLICATOR) => "duplicatorCollect",
        (_, Type.ENLARGER) => "enlargerCollect",
        (_, Type.SHRINKER) => "shrinkerCollect",
        (_, Type.DETONATOR) => "detonatorCollect",
        (_, Type.METEOR) => "meteorCollect",
        (_, Type.LASER) => "laserBeamCollect",
        (_, Type.COMET_SHOWER) => "cometCollect",
        (_, Type.WEEKLY) => "weeklyCollect",
        (_, Type.TEAM_CHEST_KEYS) => "teamChestKeyCollect",
        (_, Type.PEARL) => "pearlCollect",
        _ => "collect",
    };

    void PlayCollectEffects()
    {
        HapticsManager.Play(EHapticType.SOFT_IMPACT);
        SoundEffectManager.Play(GetCollectSound());
        // The effect appears slightly above the target and not at the item. Without a target, as
        // after Hold, there is only the sound and the haptic tap.
        if (m_attachTarget != null)
            VisualEffectManager.Play(GetCollectEffect(), m_attachTarget.position + Vector3.UnitY * EFFECT_HEIGHT);
    }
}
