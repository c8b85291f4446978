namespace Tumblebox;

/// <summary>Says what a small game pays.</summary>
static class MiniGamePrize
{
    /// <summary>A coin within a text.</summary>
    const string ENVELOPE_SPRITE = "<sprite=\"Coin\" index=0>";

    /// <param name="text">Takes the coin and the amount.</param>
    public static void Show(Label label, string text, Reward[]? rewards) =>
        TextLocalization.Show(label, text, ENVELOPE_SPRITE, rewards is [var first, ..] ? first.amount : 0);
}
