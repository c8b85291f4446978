namespace Tumblebox;

/// <summary>Lets its maker fly through the level: with Shift, the letters move and the arrows turn, and R brings the usual view back.</summary>
public sealed class FreeCamera : Component
{
    const float MOVEMENT_SPEED = 5;
    const float ROTATION_SPEED = 45;
    const float FAR_CLIP = 75;

    Vector3 m_originalPosition;
    Quaternion m_originalRotation;
    float m_originalFarClip;
    Color m_floorColor;
    Camera m_camera = null!;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["position"] = JSONUtils.EncodeVector3(transform.position);
        json["rotation"] = JSONUtils.EncodeQuaternion(transform.rotation);
        return json;
    }

    public void Deserialize(JsonNode node)
    {
        if (node.isAbsent)
        {
            enabled = false;
            return;
        }
        transform.SetPose(JSONUtils.DecodeVector3(node["position"]), JSONUtils.DecodeQuaternion(node["rotation"]));
        m_camera.farClip = FAR_CLIP;
    }

    protected override void Wake()
    {
        m_camera = Get<Camera>()!;
        (m_originalPosition, m_originalRotation, m_originalFarClip) = (transform.position, transform.rotation, m_camera.farClip);
        var floor = Scene.Find<Board>(inactive: true)!.sceneObject.FindChild("Floor")!.GetInChildren<Renderer>(inactive: true);
        m_floorColor = floor == null ? m_camera.background : floor.color;
        Reset();
    }

    protected override void Enable() => m_camera.farClip = FAR_CLIP;

    protected override void Disable() => Reset();

    protected override void Update()
    {
        if (!Input.IsDown(Key.SHIFT))
            return;
        if (Input.IsDown(Key.R))
            Reset();
        var way = new Vector3(Pick(Key.D, Key.A), -Pick(Key.Q, Key.E), Pick(Key.W, Key.S));
        transform.position += way * (MOVEMENT_SPEED * Time.unscaledDelta);
        var angle = ROTATION_SPEED * Time.unscaledDelta * MathF.PI / 180;
        Turn(Vector3.UnitY, Pick(Key.RIGHT, Key.LEFT) * angle);
        Turn(Vector3.UnitX, -Pick(Key.UP, Key.DOWN) * angle);

        static int Pick(Key first, Key second) => Input.IsDown(first) ? 1 : Input.IsDown(second) ? -1 : 0;
    }

    /// <summary>About an axis of the world.</summary>
    void Turn(Vector3 axis, float angle) => transform.rotation = Quaternion.CreateFromAxisAngle(axis, angle) * transform.rotation;

    void Reset()
    {
        m_camera.background = m_floorColor;
        transform.SetPose(m_originalPosition, m_originalRotation);
        m_camera.farClip = m_originalFarClip;
    }
}
