namespace Tumblebox;

/// <summary>What the game keeps in its <see cref="Profile"/>, which finds this class by its name. These sections stand first in the file, in this order.</summary>
public static class ProfileSections
{
    extension(Profile)
    {
        public static ProfileMeta meta => Profile.Get<ProfileMeta>();
        public static ProfilePlayer player => Profile.Get<ProfilePlayer>();
        public static ProfileProgress progress => Profile.Get<ProfileProgress>();
        public static ProfileSettings settings => Profile.Get<ProfileSettings>();
        public static ProfileSupport support => Profile.Get<ProfileSupport>();
        public static ProfileSegmentation segmentation => Profile.Get<ProfileSegmentation>();
        public static ProfileVersionUpdate versionUpdate => Profile.Get<ProfileVersionUpdate>();
        public static ProfileRating rating => Profile.Get<ProfileRating>();
        public static ProfileBoostPackageOffer boostPackageOffer => Profile.Get<ProfileBoostPackageOffer>();
        public static ProfileLimitedTimeOffers limitedTimeOffers => Profile.Get<ProfileLimitedTimeOffers>();
        public static ProfileDailyBonus dailyBonus => Profile.Get<ProfileDailyBonus>();
        public static ProfileLives lives => Profile.Get<ProfileLives>();
        public static ProfileAdvertisement advertisement => Profile.Get<ProfileAdvertisement>();
        public static ProfilePurchases previousPurchases => Profile.Get<ProfilePurchases>();
        public static ProfileChests chests => Profile.Get<ProfileChests>();
        public static ProfileRemoteLevels remoteLevels => Profile.Get<ProfileRemoteLevels>();
        public static ProfileTutorials tutorials => Profile.Get<ProfileTutorials>();
        public static ProfileStarTournament starTournament => Profile.Get<ProfileStarTournament>();
        public static ProfileWinStreak winStreak => Profile.Get<ProfileWinStreak>();
        public static ProfileServer server => Profile.Get<ProfileServer>();
        public static ProfileTeams teams => Profile.Get<ProfileTeams>();
        public static ProfileWeeklyChallenge weeklyChallenge => Profile.Get<ProfileWeeklyChallenge>();
        public static ProfileCoinChallenge coinChallenge => Profile.Get<ProfileCoinChallenge>();
        public static ProfileEndlessSale endlessSale => Profile.Get<ProfileEndlessSale>();
        public static ProfileChainSale chainSale => Profile.Get<ProfileChainSale>();
        public static ProfilePickOneSale pickOneSale => Profile.Get<ProfilePickOneSale>();
        public static ProfileFacebookLikeUs facebookLikeUs => Profile.Get<ProfileFacebookLikeUs>();
        public static ProfileSeasonalEvents seasonalEvents => Profile.Get<ProfileSeasonalEvents>();
        public static ProfileVIP vip => Profile.Get<ProfileVIP>();
        public static ProfileDeepLinkRewards deeplinkrewards => Profile.Get<ProfileDeepLinkRewards>();
        public static ProfileNoLossRace noLossRace => Profile.Get<ProfileNoLossRace>();
        public static ProfileCloudSave cloudSave => Profile.Get<ProfileCloudSave>();
        public static ProfilePictureEvent pictureEvent => Profile.Get<ProfilePictureEvent>();
        public static ProfileDecorationEvent decorationEvent => Profile.Get<ProfileDecorationEvent>();
        public static ProfileCardsShuffle cardsShuffle => Profile.Get<ProfileCardsShuffle>();
        public static ProfilePearlChallenge pearlChallenge => Profile.Get<ProfilePearlChallenge>();
        public static ProfileCustomEndlessSale customEndlessSale => Profile.Get<ProfileCustomEndlessSale>();
        public static ProfileSegmentedSale segmnetedSale => Profile.Get<ProfileSegmentedSale>();
        public static ProfileBirthdayWeek birthdayWeek => Profile.Get<ProfileBirthdayWeek>();
        public static ProfileFirstTryChallenge firstTryChallenge => Profile.Get<ProfileFirstTryChallenge>();
        public static ProfileMiniGames miniGames => Profile.Get<ProfileMiniGames>();
        public static ProfileHomeButtons homeButtons => Profile.Get<ProfileHomeButtons>();
        public static ProfileHolidayChallenge holidayChallenge => Profile.Get<ProfileHolidayChallenge>();
        public static ProfileCommunityCollection communityCollection => Profile.Get<ProfileCommunityCollection>();
        public static ProfileWarmUpChallenge warmUpChallenge => Profile.Get<ProfileWarmUpChallenge>();
        public static ProfileGeneralStoreSale generalStoreSale => Profile.Get<ProfileGeneralStoreSale>();
        public static ProfileAchievements achievements => Profile.Get<ProfileAchievements>();
        public static ProfileAgeSignals ageSignals => Profile.Get<ProfileAgeSignals>();
        public static ProfileOpenRewards openRewards => Profile.Get<ProfileOpenRewards>();
    }
}
