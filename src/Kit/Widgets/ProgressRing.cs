namespace Tumblebox;

/// <summary>Progress that runs round, clockwise. While it grows, a spark rides on its end.</summary>
public sealed class ProgressRing : RunningProgress
{
    const float WHOLE_TURN = 360;

    public Picture fill { get; set; } = null!;

    /// <summary>Turned about the ring's middle; at rest it is at the top.</summary>
    public SceneObject? spark { get; set; }

    /// <summary>How full the picture is when there is nothing, and when there is all: something may lie over a part of the ring.</summary>
    public float least { get; set; }
    public float most { get; set; } = 1;

    /// <summary>How it grows.</summary>
    public Easing.Type easingType { get; set; } = Easing.Type.IN_OUT_SINE;

    protected override Easing.Type easing => easingType;

    /// <summary>It stands still with the game.</summary>
    protected override float delta => Time.delta;

    protected override void Show(float amount)
    {
        if (fill == null)
            return;
        fill.fillAmount = Maths.Lerp(least, most, amount);
        if (spark == null)
            return;
        spark.SetActive(isRunning);
        spark.transform.localEulerAngles = new(0, 0, -WHOLE_TURN * fill.fillAmount);
    }
}
