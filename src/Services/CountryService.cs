namespace Tumblebox.Services;

/// <summary>Knows from which country a question comes.</summary>
public static class CountryService
{
    public const string URL = "https://country.tumblebox.example/country_vorp";
    public const string TOKEN_HEADER = "HTTPS-ZARVO-AUTH";

    internal static HttpReply Answer(HttpRequest request) =>
        request.GetHeader(TOKEN_HEADER) == ServiceSettings.countryToken ? HttpReply.Ok(Device.country) : HttpReply.Failed(403);
}
