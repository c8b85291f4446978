namespace Tumblebox.Workshop;

/// <summary>Shows every toy from all sides, and beside it the picture that the cards have of it.</summary>
public sealed class ToysPage : Component
{
    const int PIXELS = 720;
    const float TURN = 50;
    const float LEAN = -25;
    const float DISTANCE = 3.4f;

    [Part("ToyList")] NameList m_names = null!;
    [Part] RawPicture m_view = null!;
    [Part] RawPicture m_portrait = null!;
    [Part("ToyName")] Label m_label = null!;
    SceneObject m_stage = null!;
    SceneObject? m_toy;
    float m_angle;

    protected override void Wake()
    {
        m_names.OnChosen += Show;
        m_stage = new SceneObject("Stage");
        var camera = new SceneObject("Camera", m_stage.transform).Add<Camera>();
        camera.transform.SetPose(new(0, DISTANCE, 0), Maths.Euler(90, 0, 0));
        camera.target = m_view.texture = new(PIXELS, PIXELS);
    }

    protected override void Start()
    {
        m_names.names = [.. ItemManager.properties.Select(static item => item.id)];
        Show(m_names.names[0]);
    }

    protected override void Enable() => m_stage.SetActive(true);

    protected override void Disable()
    {
        if (m_stage != null)
            m_stage.SetActive(false);
    }

    protected override void Update()
    {
        m_angle += TURN * Time.unscaledDelta;
        // The sun shines from above the board, so the toy turns as if it lay there and the player looked down on it.
        if (m_toy != null)
            m_toy.transform.rotation = Maths.Euler(90 + LEAN, 0, 0) * Maths.Euler(0, m_angle, 0);
    }

    void Show(string id)
    {
        if (m_toy != null)
            m_toy.Destroy();
        var properties = ItemManager.GetProperties(id)!;
        m_toy = Resources.Load<Template>(properties.templatePath)!.Create(m_stage.transform);
        foreach (var body in m_toy.GetAllInChildren<Body>())
            body.kinematic = true;
        m_portrait.texture = Resources.Load<Texture>(properties.portrait);
        m_portrait.color = m_portrait.texture == null ? Color.clear : Color.white;
        m_label.text = $"{id}   <color=#ffffff>{string.Join(", ", properties.tags)}</color>";
    }
}
