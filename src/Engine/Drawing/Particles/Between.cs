namespace Tumblebox.Engine;

/// <summary>Any value from one to another.</summary>
readonly record struct Between(float least, float most)
{
    public float Pick(Random random) => least + (most - least) * random.NextSingle();
}
