namespace Tumblebox.Services;

/// <summary>The network's numbers for its kinds of advertisements. There is no third.</summary>
static class AdFormats
{
    public const int BANNER = 1;
    public const int INTERSTITIAL = 2;
    public const int REWARDED_VIDEO = 4;
    public const int RECTANGLE = 5;
}
