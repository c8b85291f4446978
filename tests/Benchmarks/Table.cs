using Tumblebox.Engine;

namespace Tumblebox.Benchmarks;

/// <summary>
/// One row for each thing measured, printed as soon as it is known. Whatever is beyond its limit is marked. The limits of what takes time are for a machine
/// of usual speed: on a slower one they are as much higher.
/// </summary>
sealed class Table
{
    const int NAME = 76;
    const int COLUMN = 12;
    (string what, double atMost, bool isTime)[] m_columns = [];

    public bool isGood { get; private set; } = true;

    /// <summary>How many times longer than usual this machine takes.</summary>
    public double slowness { get; set; } = 1;

    public void Measure(string what, double atMost, Func<double> measure, bool isTime = true)
    {
        try
        {
            Add(what, atMost, measure(), isTime);
        }
        catch (NoDisplayException)
        {
            isGood = false;
            Console.WriteLine($"{what,-NAME} needs a display");
        }
    }

    void Add(string what, double atMost, double value, bool isTime)
    {
        var limit = isTime ? atMost * slowness : atMost;
        Console.WriteLine($"{what,-NAME} {value,8:0.0}{Mark(value, limit)} at most {limit:0.#}");
    }

    /// <summary>From here on each row has several values.</summary>
    /// <param name="columns">What each of them is, how much it may be at most, NaN for no limit, and whether that is time.</param>
    public void Begin(string title, params (string what, double atMost, bool isTime)[] columns)
    {
        m_columns = columns;
        Console.WriteLine($"\n{title,-NAME / 2}{string.Concat(columns.Select(static c => $"{c.what,COLUMN - 1} "))}");
        Add("at most", [.. columns.Select(static c => c.atMost)]);
    }

    public void Add(string what, params double[] values)
    {
        Console.Write($"{what,-NAME / 2}");
        for (var i = 0; i < values.Length; i++)
        {
            var (_, atMost, isTime) = m_columns[i];
            Console.Write($"{(double.IsNaN(values[i]) ? "" : values[i].ToString("0")),COLUMN - 1}{Mark(values[i], isTime ? atMost * slowness : atMost)}");
        }
        Console.WriteLine();
    }

    char Mark(double value, double limit)
    {
        var isTooMuch = value > limit;
        isGood &= !isTooMuch;
        return isTooMuch ? '!' : ' ';
    }
}
