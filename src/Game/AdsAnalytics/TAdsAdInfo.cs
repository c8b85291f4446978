namespace Tumblebox;

/// <summary>Which advertisement something happened to.</summary>
[NotRunning]
public sealed class TAdsAdInfo;
