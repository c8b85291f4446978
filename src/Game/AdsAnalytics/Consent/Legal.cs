using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>Opens the pages that lawyers write. Some countries have their own.</summary>
public static class Legal
{
    const string TERMS_OF_SERVICE_DEFAULT_URL = "https://tumblebox.example/terms-of-service";
    const string PRIVACY_POLICY_DEFAULT_URL = "https://tumblebox.example/privacy-policy";
    const string UNKNOWN_COUNTRY = "zz";

    static readonly FrozenDictionary<string, string> TERMS_OF_SERVICE_URLS = new Dictionary<string, string> { ["jp"] = "https://tumblebox.example/terms-of-service-jp" }.ToFrozenDictionary();
    static readonly FrozenDictionary<string, string> PRIVACY_POLICY_URLS = new Dictionary<string, string> { ["jp"] = "https://tumblebox.example/privacy-policy-jp" }.ToFrozenDictionary();

    /// <summary>The player's. Where nobody knows it, one without pages of its own: what players accept they must be able to read.</summary>
    public static string country => Profile.segmentation.countryCode is { Length: > 0 } known ? known : UNKNOWN_COUNTRY;

    /// <summary>Nothing opens without a country.</summary>
    public static void OpenTermsOfService(string? countryCode) => Open(countryCode, TERMS_OF_SERVICE_URLS, TERMS_OF_SERVICE_DEFAULT_URL);

    /// <summary>Nothing opens without a country.</summary>
    public static void OpenPrivacyPolicy(string? countryCode) => Open(countryCode, PRIVACY_POLICY_URLS, PRIVACY_POLICY_DEFAULT_URL);

    /// <summary>For texts that name the terms first and the policy second; a tap beside the links opens nothing.</summary>
    public static void OpenLink(int link)
    {
        if (link == 0)
            OpenTermsOfService(country);
        else if (link > 0)
            OpenPrivacyPolicy(country);
    }

    /// <summary>Links that can be seen as such.</summary>
    public static string FormatLinks(string text, Color color) =>
        text.Replace("<link>", $"<u color=#{Utils.ColorToHex(color)}><color=#{Utils.ColorToHex(color)}><link>").Replace("</link>", "</link></color></u>");

    static void Open(string? countryCode, FrozenDictionary<string, string> pages, string defaultPage)
    {
        if (!string.IsNullOrEmpty(countryCode))
            Utils.OpenPage(pages.GetValueOrDefault(countryCode.Trim().ToLowerInvariant(), defaultPage));
    }
}
