namespace Tumblebox;

public enum BannerSizeType { STANDARD, ADAPTIVE }
