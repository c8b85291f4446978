namespace Tumblebox;

sealed class TAdsInstanceFactory : ITAdsInstanceFactory
{
    public ITAdsSdkFacade BuildTAdsSdkFacade() => new TAdsSdkFacade();
    public ITAdsAdFacade BuildTAdsAdFacade() => new TAdsAdFacade();
}
