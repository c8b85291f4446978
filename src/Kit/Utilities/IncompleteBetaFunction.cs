namespace Tumblebox;

/// <summary>
/// The regularised incomplete beta function: the curves along which simulated opponents gather their points. It runs from 0 to
/// 1 while x does.
/// </summary>
public static class IncompleteBetaFunction
{
    /// <summary>Where the continued fraction counts as settled.</summary>
    public const double STOP = 1e-8;

    /// <summary>Stands for 0 where the fraction divides.</summary>
    public const double TINY = 1e-30;

    const int MOST_TERMS = 200;

    // Stirling's series as a continued fraction, innermost last.
    static readonly double[] STIRLING =
    [
        0.08333333333333333, 0.03333333333333333, 0.2523809523809524, 0.5256064690026954, 1.0115230681268417, 1.5174736491532874, 2.2694889742049598,
    ];

    public static double Calculate(double a, double b, double x)
    {
        if (x is < 0 or > 1)
            throw new ArgumentOutOfRangeException(nameof(x), "x must be between 0.0 and 1.0");
        // The fraction settles quickly only on this side.
        if (x > (a + 1) / (a + b + 2))
            return 1 - Calculate(b, a, 1 - x);

        var front = Math.Exp(a * Math.Log(x) + b * Math.Log(1 - x) - (LogGamma(a) + LogGamma(b) - LogGamma(a + b))) / a;
        double f = 1, c = 1, d = 0;
        for (var i = 0; i <= MOST_TERMS; i++)
        {
            var m = i / 2;
            var term = i == 0 ? 1
                : i % 2 == 0 ? m * (b - m) * x / ((a + 2 * m - 1) * (a + 2 * m))
                : -(a + m) * (a + b + m) * x / ((a + 2 * m) * (a + 2 * m + 1));
            d = 1 / NotZero(1 + term * d);
            c = NotZero(1 + term / c);
            f *= c * d;
            if (Math.Abs(1 - c * d) < STOP)
                return front * (f - 1);
        }
        throw new ArithmeticException("Needed more loops, did not converge");
    }

    /// <summary>The logarithm of the gamma function, good to about 1e-5 from x = 1 on.</summary>
    public static double LogGamma(double x)
    {
        var series = 0.0;
        for (var i = STIRLING.Length - 1; i >= 0; i--)
            series = STIRLING[i] / (x + series);
        return (x - 0.5) * Math.Log(x) - x + 0.9189385332046727 + series;
    }

    static double NotZero(double value) => Math.Abs(value) < TINY ? TINY : value;
}
