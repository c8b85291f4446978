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
            var value = measure();
            isGood &= value <= atMost;
            Console.WriteLine($"{what,-60} {value,8:0.0}  at most {atMost,4}  {(value <= atMost ? "" : "TOO MUCH")}");
        }
        catch (NoDisplayException)
        {
            Console.WriteLine($"{what,-60}           needs a display");
        }
    }
}
