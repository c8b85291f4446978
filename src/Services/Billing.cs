namespace Tumblebox.Services;

/// <summary>The till. Nothing is for sale yet.</summary>
public static class Billing
{
    public static IReadOnlyList<Product> products => [];
}
