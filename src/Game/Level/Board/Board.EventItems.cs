/*
 * Adds the items that running events want in a level to the list of loose items for its heap.
 * AddEventItems goes through the events in a fixed order, asks each active one for its count, and
 * the local Add turns an id and a count into that many entries without a modifier. The holiday and
 * picture events need more than a count, so their own local functions choose the ids and also
 * write to state that the managers hold.
 */
namespace Tumblebox;

public partial class Board
{
    const string PEARL_ITEM_ID = "pearl";
    const string COIN_ITEM_ID = "coin";
    const string DECORATION_ITEM_ID = "decorationEventItem";

    /// <summary>What the running events put into every level. Each of them is asked once for each heap, and counts that.</summary>
    static void AddEventItems(List<GenerationParams> loose)
    {
        // The warm-up challenge is asked after this block, so its items can also come in a holiday
        // challenge level.
        if (!HolidayChallengeManager.isInChallengeLevel)
        {
            if (PearlChallengeManager.IsChallengeActive())
                Add(PEARL_ITEM_ID, PearlChallengeManager.GeneratesPearlsCountForLevel());
            AddHolidayItems();
            if (DecorationEventManager.status == DecorationEventManager.Status.ACTIVE)
                Add(DECORATION_ITEM_ID, DecorationEventManager.GeneratesItemsCountForLevel());
            if (TeamChestManager.IsTeamChestActive())
                Add(GetIdOfType(Item.Type.TEAM_CHEST_KEYS, 1), TeamChestManager.GeneratesKeysCountForLevel());
            AddPictureItems();
            if (CoinChallengeManager.IsChallengeActive())
                Add(COIN_ITEM_ID, CoinChallengeManager.GenerateItemsCountForLevel());
            if (WeeklyChallengeManager.IsChallengeActive())
                Add(WeeklyChallengeManager.GetCurrentChallengeProperties()?.goalItem, WeeklyChallengeManager.levelGeneretedItems);
        }
        if (WarmUpChallengeManager.CanCollect)
            Add(WarmUpChallengeManager.currentEvent?.gamePlayIcon, WarmUpChallengeManager.GetItemsForLevel());

        void Add(string? id, int count)
        {
            // A null or empty id adds nothing, and neither does a count of 0 or less. Callers can
            // therefore pass on what a missing catalogue entry gives them.
            for (var i = 0; i < count && !string.IsNullOrEmpty(id); i++)
                loose.Add(new(id, Item.Modifier.NONE, 0));
        }

        // The community collects what the holiday leaves over.
        void AddHolidayItems()
        {
            // Cleared before the return below, so no count from an earlier level remains when the
            // holiday adds nothing.
            HolidayChallengeManager.currencyGeneratedCount = 0;
            var holiday = Profile.holidayChallenge;
            var step = holiday.currentStepNum;
            int index;
            // Steps count from 1 and indexes from 0, so step 3 gives index 2. Once the currency
            // reaches the step's target, the community branch is tried instead.
            if (HolidayChallengeManager.status == HolidayChallengeManager.Status.ACTIVE && holiday.currency < HolidayChallengeManager.GetCurrencyTargetForStepIdx(step - 1))
                index = Math.Clamp(step - 1, 0, HolidayChallengeManager.MAX_STEPS - 1);
            else if (CommunityCollectionManager.status == CommunityCollectionManager.Status.ACTIVE)
                index = Rng.Range(0, HolidayChallengeManager.MAX_STEPS);
            else
                return;
            // Set in both cases, with the same index that picks the item below, so that icon and
            // item belong together.
            CommunityCollectionManager.currentItemId = HolidayChallengeManager.properties?.screenIconsPath.ElementAtOrDefault(index) ?? "";
            Add(HolidayChallengeManager.GetOwnItem(index) ?? GetIdOfType(Item.Type.HOLIDAY_CHALLENGE_ITEMS, index), HolidayChallengeManager.GeneratesItemsCountForLevel());
        }

        void AddPictureItems()
        {
            // Comes before the return, so the totals are also reset when no picture items follow.
            PictureEventManager.ResetAnalyticsTotalItemLevel();
            if (PictureEventManager.status != PictureEventManager.Status.ACTIVE || PictureEventManager.IsInTutorailMainStep()
                || PictureEventManager.properties is not { } properties)
                return;
            foreach (var step in PictureEventManager.GeneratesItemsCountForLevel())
            {
                // A step that is full is left out of the heap and of the totals, while the others
                // go on.
                if (PictureEventManager.IsCurrencyAlreadyFullForStep(step))
                    continue;
                Add(properties.itemsIdList[step], 1);
                // Steps 1, 2 and 3 count in slots 0, 1 and 2, and step 4 in slot 0 again.
                properties.analyticsTotalItemLevel[(step - 1) % 3]++;
            }
        }
    }

    static string? GetIdOfType(Item.Type type, int index) => ItemManager.GetPropertiesByType(type)?.ElementAtOrDefault(index)?.id;
}
