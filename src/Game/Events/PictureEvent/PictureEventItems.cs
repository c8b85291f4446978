namespace Tumblebox;

/// <summary>What a level has brought for the picture, each kind by itself: those that were found are seen, with their number.</summary>
static class PictureEventItems
{
    /// <summary>Of the running level, or the last one.</summary>
    public static int[] found => [PictureEventManager.currency1CollectCount, PictureEventManager.currency2CollectCount, PictureEventManager.currency3CollectCount];

    /// <param name="items">One for each kind, with a label below it.</param>
    public static void Show(Picture[] items, int[] counts, string sign = "")
    {
        var steps = PictureEventManager.MainStepToStepNums(Profile.pictureEvent.currentMainStep);
        for (var i = 0; i < items.Length; i++)
        {
            var item = items[i];
            item.sceneObject.SetActive(i < steps.Length && counts[i] > 0);
            if (!item.sceneObject.activeSelf)
                continue;
            EventIcons.Show(item, ResourcesManager.Load<Sprite>(PictureEventManager.properties?.screenIconsPath.ElementAtOrDefault(steps[i]) ?? ""));
            item.GetInChildren<Label>(inactive: true)!.text = $"{sign}{counts[i]}";
        }
    }
}
