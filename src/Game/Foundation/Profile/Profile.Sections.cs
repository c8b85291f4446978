namespace Tumblebox;

public static partial class Profile
{
    static OrderedDictionary<Type, ProfileEntry>? m_entries;

    internal static OrderedDictionary<Type, ProfileEntry> sections => m_entries ??= Create();

    public static ProfileMeta meta => Get<ProfileMeta>();
    public static ProfilePlayer player => Get<ProfilePlayer>();
    public static ProfileProgress progress => Get<ProfileProgress>();
    public static ProfileSettings settings => Get<ProfileSettings>();
    public static ProfileSupport support => Get<ProfileSupport>();
    public static ProfileSegmentation segmentation => Get<ProfileSegmentation>();
    public static ProfileVersionUpdate versionUpdate => Get<ProfileVersionUpdate>();
    public static ProfileRating rating => Get<ProfileRating>();
    public static ProfileBoostPackageOffer boostPackageOffer => Get<ProfileBoostPackageOffer>();
    public static ProfileLimitedTimeOffers limitedTimeOffers => Get<ProfileLimitedTimeOffers>();
    public static ProfileDailyBonus dailyBonus => Get<ProfileDailyBonus>();
    public static ProfileLives lives => Get<ProfileLives>();
    public static ProfileAdvertisement advertisement => Get<ProfileAdvertisement>();
    public static ProfilePurchases previousPurchases => Get<ProfilePurchases>();
    public static ProfileChests chests => Get<ProfileChests>();
    public static ProfileRemoteLevels remoteLevels => Get<ProfileRemoteLevels>();
    public static ProfileTutorials tutorials => Get<ProfileTutorials>();
    public static ProfileStarTournament starTournament => Get<ProfileStarTournament>();
    public static ProfileWinStreak winStreak => Get<ProfileWinStreak>();
    public static ProfileServer server => Get<ProfileServer>();
    public static ProfileTeams teams => Get<ProfileTeams>();
    public static ProfileWeeklyChallenge weeklyChallenge => Get<ProfileWeeklyChallenge>();
    public static ProfileCoinChallenge coinChallenge => Get<ProfileCoinChallenge>();
    public static ProfileEndlessSale endlessSale => Get<ProfileEndlessSale>();
    public static ProfileChainSale chainSale => Get<ProfileChainSale>();
    public static ProfilePickOneSale pickOneSale => Get<ProfilePickOneSale>();
    public static ProfileFacebookLikeUs facebookLikeUs => Get<ProfileFacebookLikeUs>();
    public static ProfileSeasonalEvents seasonalEvents => Get<ProfileSeasonalEvents>();
    public static ProfileVIP vip => Get<ProfileVIP>();
    public static ProfileDeepLinkRewards deeplinkrewards => Get<ProfileDeepLinkRewards>();
    public static ProfileNoLossRace noLossRace => Get<ProfileNoLossRace>();
    public static ProfileCloudSave cloudSave => Get<ProfileCloudSave>();
    public static ProfilePictureEvent pictureEvent => Get<ProfilePictureEvent>();
    public static ProfileDecorationEvent decorationEvent => Get<ProfileDecorationEvent>();
    public static ProfileCardsShuffle cardsShuffle => Get<ProfileCardsShuffle>();
    public static ProfilePearlChallenge pearlChallenge => Get<ProfilePearlChallenge>();
    public static ProfileCustomEndlessSale customEndlessSale => Get<ProfileCustomEndlessSale>();
    public static ProfileSegmentedSale segmnetedSale => Get<ProfileSegmentedSale>();
    public static ProfileBirthdayWeek birthdayWeek => Get<ProfileBirthdayWeek>();
    public static ProfileFirstTryChallenge firstTryChallenge => Get<ProfileFirstTryChallenge>();
    public static ProfileMiniGames miniGames => Get<ProfileMiniGames>();
    public static ProfileHomeButtons homeButtons => Get<ProfileHomeButtons>();
    public static ProfileHolidayChallenge holidayChallenge => Get<ProfileHolidayChallenge>();
    public static ProfileCommunityCollection communityCollection => Get<ProfileCommunityCollection>();
    public static ProfileWarmUpChallenge warmUpChallenge => Get<ProfileWarmUpChallenge>();
    public static ProfileGeneralStoreSale generalStoreSale => Get<ProfileGeneralStoreSale>();
    public static ProfileAchievements achievements => Get<ProfileAchievements>();
    public static ProfileAgeSignals ageSignals => Get<ProfileAgeSignals>();
    public static ProfileOpenRewards openRewards => Get<ProfileOpenRewards>();

    /// <summary>A feature's own section. Every kind that there is stands in the file.</summary>
    public static T Get<T>() where T : ProfileEntry => (T)sections[typeof(T)];

    /// <summary>Those above come first in the file, in their order.</summary>
    static OrderedDictionary<Type, ProfileEntry> Create()
    {
        var named = typeof(Profile).GetProperties().Select(static property => property.PropertyType);
        // What lies inside another class is a part of that one's section.
        var sections = named.Union(typeof(Profile).Assembly.GetTypes()).Where(static type => type is { IsAbstract: false, IsNested: false } && type.IsSubclassOf(typeof(ProfileEntry)));
        return new(sections.Select(static type => KeyValuePair.Create(type, (ProfileEntry)Activator.CreateInstance(type)!)));
    }
}
