namespace Tumblebox;

/// <summary>How much paint was found in the running level; unseen before the first bucket.</summary>
public sealed class DecorationCounter : Component
{
    [Part("Count")] Label m_countText = null!;

    public void Init() => Refresh();

    public void Refresh()
    {
        var count = DecorationEventManager.currencyCollectCount;
        sceneObject.SetActive(count > 0);
        m_countText.text = $"{count}";
    }
}
