using Tumblebox.Engine;

namespace Tumblebox.Benchmarks;

/// <summary>One row for each thing measured, printed as soon as it is known. Whatever is beyond its limit is marked.</summary>
sealed class Table
{
    const int NAME = 76;
    const int COLUMN = 12;
    double[] m_limits = [];

    public bool isGood { get; private set; } = true;

    public void Measure(string what, double atMost, Func<double> measure)
    {
        try
        {
            Add(what, atMost, measure());
        }
        catch (NoDisplayException)
        {
            isGood = false;
            Console.WriteLine($"{what,-NAME} needs a display");
        }
    }

    public void Add(string what, double atMost, double value)
    {
        isGood &= value <= atMost;
        Console.WriteLine($"{what,-NAME} {value,8:0.0}{(value > atMost ? "!" : " ")} at most {atMost}");
    }

    /// <summary>From here on each row has several values.</summary>
    /// <param name="columns">What each of them is, and how much it may be at most; NaN for no limit.</param>
    public void Begin(string title, params (string what, double atMost)[] columns)
    {
        m_limits = [.. columns.Select(static c => c.atMost)];
        Console.WriteLine($"\n{title,-NAME / 2}{string.Concat(columns.Select(static c => $"{c.what,COLUMN - 1} "))}");
        Add("at most", m_limits);
    }

    public void Add(string what, params double[] values)
    {
        Console.Write($"{what,-NAME / 2}");
        for (var i = 0; i < values.Length; i++)
        {
            var isTooMuch = values[i] > m_limits[i];
            isGood &= !isTooMuch;
            Console.Write($"{(double.IsNaN(values[i]) ? "" : values[i].ToString("0")),COLUMN - 1}{(isTooMuch ? "!" : " ")}");
        }
        Console.WriteLine();
    }
}
