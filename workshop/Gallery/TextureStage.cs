namespace Tumblebox.Workshop;

/// <summary>Shows things of the world whose textures move, in the picture beside it.</summary>
public sealed class TextureStage : Component
{
    const int HEIGHT = 280;
    const int TURNS = 1000;
    const float TURN_TIME = 1.5f;

    SceneObject m_stage = null!;

    protected override void Wake()
    {
        var picture = Get<RawPicture>()!;
        var size = rectTransform.size;
        m_stage = Resources.Load<Template>("Gallery/Stage")!.Create();
        m_stage.GetInChildren<Camera>()!.target = picture.texture = new((int)(HEIGHT * size.X / size.Y), HEIGHT);
        var shifting = m_stage.GetInChildren<ShiftingTextureController>()!;
        shifting.easeCurve = new([.. Enumerable.Range(0, TURNS).Select(static turn => new Curve.Key(turn * TURN_TIME, turn % 2))]);
        shifting.mat!.SetTexture("_MainTex", Pile("Textures/Icons/coin", "Textures/Icons/star"));
    }

    protected override void Enable() => m_stage.SetActive(true);

    protected override void Disable()
    {
        if (m_stage != null)
            m_stage.SetActive(false);
    }

    /// <summary>Two pictures of one size, one above the other.</summary>
    static Texture Pile(string lower, string upper)
    {
        var (below, above) = (Resources.Load<Texture>(lower)!, Resources.Load<Texture>(upper)!);
        var pile = new Texture(below.width, below.height + above.height);
        pile.SetPixels([.. below.GetPixels(), .. above.GetPixels()]);
        return pile;
    }
}
