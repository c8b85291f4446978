namespace Tumblebox.Engine;

/// <summary>What a canvas inside another one does with a screen that is higher than usual: show more, or show everything larger.</summary>
public sealed class CanvasScaler : Component
{
    float m_matchWidthOrHeight;

    /// <summary>0 keeps as many units across the screen as ever, 1 as many from bottom to top; between them is something of both.</summary>
    public float matchWidthOrHeight
    {
        get => m_matchWidthOrHeight;
        set
        {
            m_matchWidthOrHeight = Maths.Clamp01(value);
            if (isActiveAndEnabled)
                Scale();
        }
    }

    protected internal override void Enable()
    {
        Display.OnResized += Scale;
        Scale();
    }

    protected internal override void Disable() => Display.OnResized -= Scale;

    void Scale()
    {
        var scale = MathF.Pow(Display.height / Display.LEAST_HEIGHT, m_matchWidthOrHeight);
        transform.localScale = new(scale, scale, 1);
        rectTransform.size = Display.size / scale;
    }
}
