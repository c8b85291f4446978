namespace Tumblebox;

/// <summary>Makes the two faces of the advertising network's library for the machine that the game runs on.</summary>
public interface ITAdsInstanceFactory
{
    ITAdsSdkFacade BuildTAdsSdkFacade();
    ITAdsAdFacade BuildTAdsAdFacade();
}
