namespace Tumblebox;

public static class ConsentSetting
{
    extension(ProfileSettings.General settings)
    {
        /// <summary>Setting it saves nothing: see <see cref="AdvertisingManager.consent"/>.</summary>
        public AdvertisingManager.Consent consent
        {
            // Asked in every frame: nothing may be made for it.
            get => settings.adConsent switch
            {
                "granted" => AdvertisingManager.Consent.GRANTED,
                "denied" => AdvertisingManager.Consent.DENIED,
                _ => AdvertisingManager.Consent.UNKNOWN,
            };
            set => settings.adConsent = JSONUtils.EnumToKey(value);
        }
    }
}
