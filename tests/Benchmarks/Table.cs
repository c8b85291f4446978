using Tumblebox.Engine;

namespace Tumblebox.Benchmarks;

/// <summary>One row for each thing measured.</summary>
sealed class Table
{
    public bool isGood { get; private set; } = true;

    public void Measure(string what, double atMost, Func<double> measure)
    {
        try
        {
            Add(what, atMost, measure());
        }
        catch (NoDisplayException)
        {
            Console.WriteLine($"{what,-80}           needs a display");
        }
    }

    public void Add(string what, double atMost, double value)
    {
        isGood &= value <= atMost;
        Console.WriteLine($"{what,-80} {value,8:0.0}  at most {atMost,4}  {(value <= atMost ? "" : "TOO MUCH")}");
    }
}
