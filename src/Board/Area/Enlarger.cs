namespace Tumblebox;

/// <summary>Makes something larger that is asked for now.</summary>
public sealed class Enlarger : Rescaler
{
    public override Curve scaleCurve { get; set; } = Curve.Linear(0, 1, 1.7f, 1.5f);

    public void Activate() => Rescale(Heap.FindCurrentlyWanted(goals).Contains, 1, "enlargerItem");
}
