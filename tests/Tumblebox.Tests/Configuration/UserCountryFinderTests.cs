namespace Tumblebox.Tests;

public sealed class UserCountryFinderTests
{
    readonly HeadlessHost m_host = new();
    readonly List<string> m_answers = [];
    HttpHost m_service = null!;
    int m_requests;

    UserCountryFinder Start(string answer)
    {
        m_host.Start(() => m_service = HttpRequest.Serve(new Uri(CountryService.URL).Host, request =>
        {
            m_requests++;
            return request.GetHeader(CountryService.TOKEN_HEADER) == ServiceSettings.countryToken ? HttpReply.Ok(answer) : HttpReply.Failed(403);
        }));
        return new SceneObject("Finder").Add<UserCountryFinder>();
    }

    [Fact]
    public void AnAnswerIsAskedForOnce()
    {
        var finder = Start("FR");
        Assert.True(finder.GetCountry(_ => m_answers.Add("forgotten")));
        Assert.True(finder.GetCountry(m_answers.Add));
        m_host.RunFrames(2);
        Assert.False(finder.GetCountry(m_answers.Add));
        m_host.RunSeconds(1);
        finder.GetCountry(m_answers.Add);
        m_host.RunSeconds(1);
        Assert.Equal(["FR", "FR"], m_answers);
        Assert.Equal(1, m_requests);
    }

    [Fact]
    public void ASilentServiceIsGivenUpAfterFourSeconds()
    {
        var finder = Start("FR");
        m_service.isSilent = true;
        finder.GetCountry(m_answers.Add);
        m_host.RunSeconds(3.9);
        Assert.Empty(m_answers);
        m_host.RunSeconds(0.3);
        Assert.Equal([""], m_answers);
        m_service.isSilent = false;
        finder.GetCountry(m_answers.Add);
        m_host.RunSeconds(1);
        Assert.Equal(["", "FR"], m_answers);
    }
}
