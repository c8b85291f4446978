namespace Tumblebox;

/// <summary>What levels call an item, as the editor shows it: one of the catalogue, "?" for any, or "!" and a tag for any that has it.</summary>
public static class ItemFace
{
    const string TAG_ASSET_PATH = "Items/TagsPortrait";
    const string RANDOM_ASSET_PATH = "Textures/Tools/random";

    public static bool IsTag(string id) => id.StartsWith(Item.PRE_TAG, StringComparison.Ordinal);

    /// <summary>Nothing chosen is any, too.</summary>
    public static bool IsRandom(string id) => id.Length == 0 || id == Item.RANDOM_ID;

    public static bool IsKnown(string id) => IsRandom(id) || IsTag(id) || ItemManager.GetProperties(id) != null;

    public static string GetName(string id) => IsRandom(id) ? "random" : IsTag(id) ? id[1..] : id;

    public static void Show(string id, Picture image, Label? text)
    {
        image.sprite = ResourcesManager.Load<Sprite>(IsRandom(id) ? RANDOM_ASSET_PATH : IsTag(id) ? TAG_ASSET_PATH : ItemManager.GetProperties(id)?.portrait ?? "");
        if (text != null)
            text.text = Label.Escape(GetName(id));
    }
}
