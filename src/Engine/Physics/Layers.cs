namespace Tumblebox.Engine;

/// <summary>Names for groups of objects, and which groups touch each other.</summary>
public static class Layers
{
    public const int DEFAULT = 0;

    /// <summary>The number of a named layer; it is given one when it is first asked for.</summary>
    public static int Get(string name) => throw new NotImplementedException();
    public static string GetName(int layer) => throw new NotImplementedException();

    /// <summary>A mask with a bit for each of the layers.</summary>
    public static int GetMask(params ReadOnlySpan<string> names) => throw new NotImplementedException();

    /// <summary>Whether things of two layers bump into each other; all do until told otherwise.</summary>
    public static void SetTouching(int a, int b, bool isTouching) => throw new NotImplementedException();
    public static bool AreTouching(int a, int b) => throw new NotImplementedException();
}
