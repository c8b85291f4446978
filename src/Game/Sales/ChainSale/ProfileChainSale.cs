namespace Tumblebox;

public sealed class ProfileChainSale() : ProfileCalendarSale("chainSale");
