namespace Tumblebox.Engine;

/// <summary>Draws a model made by the workshop.</summary>
public sealed class ModelRenderer : Renderer
{
    /// <summary>A path below "Models/", such as "Items/apple".</summary>
    public string model { get; set; } = "";

    /// <summary>A rim around the shape; clear for none.</summary>
    public Color outline { get; set; }

    /// <summary>Drawn above everything else in the world, as a toy in the hand is.</summary>
    public bool isOnTop { get; set; }

    public override Bounds bounds => throw new NotImplementedException();
}
