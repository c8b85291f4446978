namespace Tumblebox;

/// <summary>Makes a few things smaller that nobody asks for.</summary>
public sealed class Shrinker : Rescaler
{
    const int ITEMS = 3;

    public override Curve scaleCurve { get; set; } = Curve.Linear(0, 1, 0.5f, 0.5f);

    public void Activate()
    {
        var wanted = Heap.FindWanted(goals);
        Rescale(id => !wanted.Contains(id), ITEMS, "shrinkerItem");
    }
}
