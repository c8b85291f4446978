/*
 * Swaps the shaders of an element's materials for one with a coloured rim and fades that rim in or
 * out. Init has to come before the first Freeze, because it gathers the particle systems that are
 * switched off under the ice. Freeze and Unfreeze choose a state, SetState does what entering it
 * requires, and Update moves a running fade on to its end state. The shaders to return to are kept
 * in m_materials from the moment of freezing until HIDDEN gives them back.
 */
namespace Tumblebox;

/// <summary>Ice on an element whose clock stands still: a cold rim fades in, its own sparks and smoke go out, and snow hangs about it.</summary>
public sealed class FrozenVisual : Component
{
    public enum State { HIDDEN, APPEARING, VISIBLE, DISAPPEARING }

    public const float DEFAULT_FREEZE_DURATION = 0.25f;
    public const float DEFAULT_UNFREEZE_DURATION = 0.75f;

    const string SHADER = "Custom/Mobile Diffuse (Rim)";
    const string COLOR = "_RimColor";

    /// <summary>
    /// Both share the same RGB and differ only in alpha, so a fade changes the rim's strength and
    /// not its hue.
    /// </summary>
    static readonly Color NORMAL_COLOR = new Color32(73, 255, 241, 0);
    static readonly Color FROZEN_COLOR = new Color32(73, 255, 241, 255);

    readonly Dictionary<Material, string> m_materials = [];
    State m_state;
    float m_timer;
    float m_animationDuration;
    List<Particles> m_particleSystems = [];
    VisualEffect? m_effect;

    public void Init() => m_particleSystems = GetAllInChildren<Particles>();

    public void Freeze(float duration)
    {
        // Taking over again while frozen or thawing would store the rim shader as the one to go
        // back to.
        if (m_state == State.HIDDEN)
            TakeOverMaterials();
        StopEffect();
        m_effect = VisualEffectManager.Play("freezeTimeItem", transform);
        m_animationDuration = duration;
        SetState(duration > 0 ? State.APPEARING : State.VISIBLE);
    }

    /// <summary>Nothing happens to what isn't frozen.</summary>
    public void Unfreeze(float duration)
    {
        if (m_state == State.HIDDEN)
            return;
        m_animationDuration = duration;
        SetState(duration > 0 ? State.DISAPPEARING : State.HIDDEN);
    }

    public void Reset() => SetState(State.HIDDEN);

    protected override void Update()
    {
        if (m_state is not (State.APPEARING or State.DISAPPEARING))
            return;
        m_timer += Time.delta;
        // Rises from 0 to 1 in both directions; a thaw shows the remainder, so progress 0.75
        // leaves a quarter of the rim.
        var progress = Easing.Apply(0, 1, m_timer, m_animationDuration, Easing.Type.OUT_QUADRATIC);
        ShowRim(m_state == State.APPEARING ? progress : 1 - progress);
        if (m_timer >= m_animationDuration)
            SetState(m_state == State.APPEARING ? State.VISIBLE : State.HIDDEN);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.HIDDEN:
                // Reset may lead here without a freeze before it: then no effect is stopped, no
                // shader is given back, and the particles are merely switched on.
                StopEffect();
                ShowParticles(true);
                GiveBackMaterials();
                break;
            case State.APPEARING:
                ShowParticles(false);
                break;
            case State.VISIBLE:
                ShowParticles(false);
                // With a duration of 0 no fade runs, and the rim would stay at the 0 that
                // TakeOverMaterials gave it.
                ShowRim(1);
                break;
            case State.DISAPPEARING:
                // The snow ends as the thaw begins, but the particles stay off until HIDDEN.
                StopEffect();
                break;
        }
    }

    // Each time anew: an element may have been painted since it was made.
    void TakeOverMaterials()
    {
        foreach (var renderer in GetAllInChildren<Renderer>(inactive: true))
        {
            var material = renderer.material;
            if (material.shader.Contains("/Particles/") || material.shader.Contains("mask"))
                continue;
            m_materials[material] = material.shader;
            material.shader = SHADER;
        }
        ShowRim(0);
    }

    void GiveBackMaterials()
    {
        foreach (var (material, shader) in m_materials)
        {
            // One that was painted under the ice stays painted.
            if (material.shader == SHADER)
                material.shader = shader;
        }
        m_materials.Clear();
    }

    void ShowRim(float progress)
    {
        var color = Color.Lerp(NORMAL_COLOR, FROZEN_COLOR, progress);
        foreach (var material in m_materials.Keys)
            material.SetColor(COLOR, color);
    }

    void ShowParticles(bool isOn)
    {
        foreach (var particles in m_particleSystems)
        {
            // The list dates from Init, and an entry may be gone since then.
            if (particles != null)
                particles.sceneObject.SetActive(isOn);
        }
    }

    // What snows already may finish.
    void StopEffect()
    {
        if (m_effect != null)
            m_effect.Stop();
        m_effect = null;
    }
}
