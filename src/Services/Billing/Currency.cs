using System.Globalization;

namespace Tumblebox.Services;

/// <summary>What money looks like in a country.</summary>
/// <param name="format">Where the amount stands beside the sign.</param>
/// <param name="rate">What a product for one euro costs; not an exchange rate, but what a shop asks.</param>
/// <param name="countries">Where people pay with it.</param>
public sealed record Currency(string code, string format, decimal rate, NumberFormatInfo numbers, string countries)
{
    static readonly NumberFormatInfo POINT = new() { NumberDecimalSeparator = ".", NumberGroupSeparator = "," };
    static readonly NumberFormatInfo COMMA = new() { NumberDecimalSeparator = ",", NumberGroupSeparator = "." };
    static readonly NumberFormatInfo WHOLE = new() { NumberDecimalDigits = 0, NumberGroupSeparator = "," };
    static readonly NumberFormatInfo WHOLE_SPACED = new() { NumberDecimalDigits = 0, NumberGroupSeparator = "\u00a0" };

    public static readonly IReadOnlyList<Currency> KNOWN =
    [
        new("USD", "${0:N}", 1, POINT, "US"),
        new("EUR", "{0:N}\u00a0€", 1, COMMA, "AT BE BG CY DE EE ES FI FR GR HR IT LT LU LV PT SI SK"),
        new("EUR", "€{0:N}", 1, POINT, "IE MT"),
        new("EUR", "€\u00a0{0:N}", 1, COMMA, "NL"),
        new("GBP", "£{0:N}", 1, POINT, "GB"),
        new("CHF", "CHF\u00a0{0:N}", 1, POINT, "CH LI"),
        new("BRL", "R$\u00a0{0:N}", 6, COMMA, "BR"),
        new("MXN", "${0:N}", 20, POINT, "MX"),
        new("TRY", "₺{0:N}", 45, COMMA, "TR"),
        new("RUB", "{0:N}\u00a0₽", 100, WHOLE_SPACED, "RU"),
        new("PLN", "{0:N}\u00a0zł", 5, COMMA, "PL"),
        new("CAD", "${0:N}", 1.5m, POINT, "CA"),
        new("AUD", "${0:N}", 1.75m, POINT, "AU"),
        new("INR", "₹{0:N}", 90, WHOLE, "IN"),
        new("JPY", "¥{0:N}", 160, WHOLE, "JP"),
        new("KRW", "₩{0:N}", 1500, WHOLE, "KR"),
    ];

    public static Currency Find(string country) => KNOWN.FirstOrDefault(c => c.countries.Contains(country)) ?? KNOWN[0];

    /// <summary>Shops like prices that end in nines. The steps are small enough for a discount to be the same everywhere.</summary>
    public decimal GetPrice(decimal euros)
    {
        if (euros == 0)
            return 0;
        var (step, less) = numbers.NumberDecimalDigits == 0 ? (10m, 1m) : (0.5m, 0.01m);
        return decimal.Ceiling(euros * rate / step) * step - less;
    }

    public string Write(decimal price) => string.Format(numbers, format, price);
}
