namespace Tumblebox.Tests;

public sealed class ServiceSettingsTests
{
    /// <summary>The game must come up on its worst day, too, and soon.</summary>
    [Theory]
    [InlineData("""{"network":"OFFLINE"}""")]
    [InlineData("""{"network":"FAILING"}""")]
    [InlineData("""{"network":"SLOW"}""")]
    [InlineData("""{"time":"sideways", "country":7}""")]
    [InlineData("""{"ti""")]
    public void WhateverTheServicesDoTheGameComesUp(string settings)
    {
        using var folders = new TestFolders();
        SafeFile.Write(folders.PathOf("player/services.json"), settings);
        var host = new HeadlessHost { dataFolder = folders.PathOf("player") };
        host.Start(GameStart.Run);
        Assert.True(host.RunUntil(() => InitializationManager.instance != null && InitializationManager.instance.done, 2));
        Assert.Empty(host.errors);
    }

    [Fact]
    public void EachServiceCanHaveItsOwnBadDay()
    {
        using var folders = new TestFolders();
        SafeFile.Write(folders.PathOf("player/services.json"), """{"network":"offline","time":"WORKING","storage":"FAILING","profileKey":"00"}""");
        new HeadlessHost { dataFolder = folders.PathOf("player") }.Start();
        Assert.Equal(ServiceCondition.OFFLINE, ServiceSettings.GetNetworkCondition("countries"));
        Assert.Equal(ServiceCondition.WORKING, ServiceSettings.GetNetworkCondition("time"));
        Assert.Equal((false, 0), (Device.isOnline, DiskUtils.GetAvailableBytes()));
        Assert.Equal("00", ServiceSettings.profileKey);
        EventLog.Write(JsonNode.NewObject());
        Assert.False(File.Exists(folders.PathOf("player/events.log")));
    }
}
