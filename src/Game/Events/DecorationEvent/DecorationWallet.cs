namespace Tumblebox;

/// <summary>Writes on the label beside it how much paint the player has.</summary>
public sealed class DecorationWallet : Component
{
    [Part("this")] Label m_label = null!;

    protected override void Enable()
    {
        ProfileDecorationEvent.OnCurrencyCountChanged += Refresh;
        Refresh();
    }

    protected override void Disable() => ProfileDecorationEvent.OnCurrencyCountChanged -= Refresh;

    void Refresh() => m_label.text = $"{Profile.decorationEvent.currency}";
}
