namespace Tumblebox;

public static class ConsentSetting
{
    extension(ProfileSettings.General settings)
    {
        /// <summary>Setting it saves nothing: see <see cref="AdvertisingManager.consent"/>.</summary>
        public AdvertisingManager.Consent consent
        {
            get => JSONUtils.DecodeEnum<AdvertisingManager.Consent>(settings.adConsent);
            set => settings.adConsent = JSONUtils.EnumToKey(value);
        }
    }
}
