using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>Turns prices into one currency, so that they can be added up. The rates are those of one day: sums from different days stay comparable.</summary>
public static class CurrencyConverter
{
    const string DOLLARS = "usd";

    /// <summary>US dollars for one unit of each currency.</summary>
    static readonly FrozenDictionary<string, decimal> CURRENCY_CONVERSION_RATE = new Dictionary<string, decimal>
    {
        ["aed"] = 0.27229408m, ["afn"] = 0.0117m, ["all"] = 0.01065m, ["amd"] = 0.00259m, ["ang"] = 0.5586592m, ["aoa"] = 0.00121m,
        ["ars"] = 0.00375m, ["aud"] = 0.67432429722833m, ["awg"] = 0.5555556m, ["azn"] = 0.5882353m, ["bam"] = 0.553252m, ["bbd"] = 0.5m,
        ["bdt"] = 0.00922m, ["bgn"] = 0.553252m, ["bhd"] = 2.6595745m, ["bif"] = 0.000353m, ["bnd"] = 0.7405m, ["bob"] = 0.1447178m,
        ["brl"] = 0.18504190042379m, ["bsd"] = 1, ["bwp"] = 0.0745m, ["byn"] = 0.396m, ["bzd"] = 0.496056m, ["cad"] = 0.73369041515259m,
        ["cdf"] = 0.00040m, ["chf"] = 1.125m, ["clp"] = 0.00124m, ["cny"] = 0.1374421121295m, ["cop"] = 0.00024m, ["crc"] = 0.00184m,
        ["cup"] = 1, ["cve"] = 0.0098134m, ["czk"] = 0.0456m, ["djf"] = 0.0056268m, ["dkk"] = 0.14527m, ["dop"] = 0.018m,
        ["dzd"] = 0.00737m, ["egp"] = 0.03237m, ["ern"] = 0.0666667m, ["etb"] = 0.01825m, ["eur"] = 1.0820681021961m, ["fjd"] = 0.449m,
        ["gbp"] = 1.2807741393459m, ["gel"] = 0.384m, ["ghs"] = 0.088m, ["gip"] = 1.2807741393459m, ["gmd"] = 0.01675m, ["gnf"] = 0.000116m,
        ["gtq"] = 0.1274m, ["gyd"] = 0.00478m, ["hkd"] = 0.12777m, ["hnl"] = 0.0406m, ["htg"] = 0.0072m, ["huf"] = 0.00282m,
        ["idr"] = 0.0000663m, ["ils"] = 0.2715m, ["inr"] = 0.011975059201486m, ["iqd"] = 0.000763m, ["irr"] = 0.0000237m,
        ["isk"] = 0.00731m, ["jmd"] = 0.00647m, ["jod"] = 1.4104372m, ["jpy"] = 0.0061915669322144m, ["kes"] = 0.00711m, ["kgs"] = 0.01145m,
        ["khr"] = 0.000242m, ["kmf"] = 0.0021995m, ["krw"] = 0.00072233488569557m, ["kwd"] = 3.2673685281253m, ["kzt"] = 0.00224m,
        ["lak"] = 0.0000525m, ["lbp"] = 0.000011052915834558m, ["lkr"] = 0.00325m, ["lrd"] = 0.00546m, ["lsl"] = 0.05528430475028m,
        ["lyd"] = 0.2083m, ["mad"] = 0.101m, ["mdl"] = 0.0552m, ["mga"] = 0.000221m, ["mkd"] = 0.01757m, ["mmk"] = 0.000476m,
        ["mnt"] = 0.00029m, ["mop"] = 0.1241m, ["mru"] = 0.0262m, ["mur"] = 0.022m, ["mvr"] = 0.0651m, ["mwk"] = 0.00095m,
        ["mxn"] = 0.0584m, ["myr"] = 0.2145m, ["mzn"] = 0.01566m, ["nad"] = 0.05528430475028m, ["ngn"] = 0.0013m, ["nio"] = 0.0274m,
        ["nok"] = 0.0937m, ["npr"] = 0.0074844m, ["nzd"] = 0.6185m, ["omr"] = 2.6007802m, ["pab"] = 1, ["pen"] = 0.2752m, ["pgk"] = 0.28m,
        ["php"] = 0.018m, ["pkr"] = 0.00363m, ["pln"] = 0.2437m, ["pyg"] = 0.0001375m, ["qar"] = 0.2747253m, ["ron"] = 0.2182m,
        ["rsd"] = 0.00923m, ["rub"] = 0.011m, ["rwf"] = 0.00086m, ["sar"] = 0.2666667m, ["sbd"] = 0.1195m, ["scr"] = 0.0752m,
        ["sdg"] = 0.00166m, ["sek"] = 0.0916m, ["sgd"] = 0.7405m, ["sos"] = 0.00176m, ["srd"] = 0.0263m, ["ssp"] = 0.001m,
        ["stn"] = 0.0441661m, ["svc"] = 0.1142857m, ["syp"] = 0.0004m, ["szl"] = 0.05528430475028m, ["thb"] = 0.0285m, ["tjs"] = 0.0914m,
        ["tmt"] = 0.2857143m, ["tnd"] = 0.3225m, ["top"] = 0.426m, ["try"] = 0.0383m, ["ttd"] = 0.1474m, ["twd"] = 0.0321m,
        ["tzs"] = 0.00041m, ["uah"] = 0.0271m, ["ugx"] = 0.000272m, ["usd"] = 1, ["uyu"] = 0.0265m, ["uzs"] = 0.0000867m, ["ves"] = 0.0356m,
        ["vnd"] = 0.0000422m, ["vuv"] = 0.0084m, ["wst"] = 0.369m, ["xaf"] = 0.0016496m, ["xcd"] = 0.3703704m, ["xof"] = 0.0016496m,
        ["xpf"] = 0.0090677m, ["yer"] = 0.0039952m, ["zar"] = 0.055293965231251m, ["zmw"] = 0.0536m,
    }.ToFrozenDictionary(StringComparer.OrdinalIgnoreCase);

    /// <summary>Currencies whose smallest coin isn't a hundredth.</summary>
    const string WITHOUT_CENTS = "bif clp djf gnf isk jpy kmf krw pyg rwf ugx vnd vuv xaf xof xpf";
    const string WITH_THOUSANDTHS = "bhd iqd jod kwd lyd omr tnd";

    /// <summary>0 for a currency that isn't known.</summary>
    /// <param name="to">US dollars when not given.</param>
    public static decimal Convert(decimal amount, string? from, string? to = null)
    {
        if (string.IsNullOrEmpty(to))
            to = DOLLARS;
        if (string.IsNullOrEmpty(from) || !CURRENCY_CONVERSION_RATE.TryGetValue(from, out var rate) || !CURRENCY_CONVERSION_RATE.TryGetValue(to, out var target))
            return 0;
        try
        {
            return amount * rate / target;
        }
        catch (OverflowException)
        {
            return 0;
        }
    }

    /// <summary>99 for 0.99 dollars.</summary>
    public static long ToMinorUnits(decimal amount, string currency)
    {
        var factor = WITHOUT_CENTS.Contains(currency, StringComparison.OrdinalIgnoreCase) ? 1
            : WITH_THOUSANDTHS.Contains(currency, StringComparison.OrdinalIgnoreCase) ? 1000 : 100;
        return (long)decimal.Round(amount * factor);
    }
}
