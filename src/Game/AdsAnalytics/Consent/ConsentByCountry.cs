using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>Which law speaks for a player.</summary>
public static class ConsentByCountry
{
    static readonly FrozenSet<string> gdprCountries = ("AT BE BG HR CY CZ DK EE FI FR DE GR HU IS IE IT LV LI LT LU MT NL NO PL PT RO SK SI ES SE CH GB CA BR "
        + "AD AX CO GF GG GI GP JE MQ YT MC RE MF TH TR").Split(' ').ToFrozenSet();

    /// <summary>Here players can forbid that their data is sold.</summary>
    static readonly FrozenSet<string> optOutCountries = "US AR EG IN ID MY MX PH SA ZA VN".Split(' ').ToFrozenSet();

    /// <param name="countryCode">In upper case.</param>
    public static IDataProtection DataProtectionByCountryCode(string countryCode, bool consent) =>
        gdprCountries.Contains(countryCode) ? new GDPRDataProtection(consent)
        : optOutCountries.Contains(countryCode) ? new DoNotSellDataProtection(consent)
        : new NoDataProtection();
}
