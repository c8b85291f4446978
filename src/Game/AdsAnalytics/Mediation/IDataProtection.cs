namespace Tumblebox;

/// <summary>What the law of the player's country wants to be told to the advertising network.</summary>
public interface IDataProtection;

public sealed record NoDataProtection : IDataProtection;

/// <summary>Players must agree before.</summary>
public sealed record GDPRDataProtection(bool Consent) : IDataProtection;

/// <summary>Players can forbid that their data is sold.</summary>
public sealed record DoNotSellDataProtection(bool Consent) : IDataProtection;
