/*
 * Fills a list with the names from the effects file and plays whichever is chosen. Wake builds the
 * heap of toys that serves as a background, and Play decides between the scene and the canvas.
 * What is playing in the scene is kept in m_playing, so that the next choice or leaving the page
 * can clear it.
 */
namespace Tumblebox.Workshop;

/// <summary>Plays the effects by their names: over a heap of toys, or on the canvas as the interface shows them.</summary>
public sealed class EffectsPage : Component
{
    const int TOYS = 70;

    static readonly Vector3 PLACE = new(0, 1.2f, 2.5f);

    [Part("EffectList")] NameList m_names = null!;
    [Part] ToggleSwitch m_onCanvas = null!;
    [Part] Particles m_spot = null!;
    SceneObject m_heap = null!;
    VisualEffect? m_playing;

    protected override void Wake()
    {
        m_names.OnChosen += Play;
        m_heap = Resources.Load<Template>("Gallery/Heap")!.Create();
        for (var i = 0; i < TOYS; i++)
        {
            var toy = Resources.Load<Template>(Utils.GetRandomElement(ItemManager.GetPropertiesByType(Item.Type.NORMAL))!.templatePath)!.Create(m_heap.transform);
            // Each toy starts 0.15 higher than the last, from 1 up to 11.35, so that they don't
            // all begin inside one another.
            toy.transform.SetPose(new(Rng.Range(-2.5f, 2.5f), 1 + i * 0.15f, Rng.Range(0.5f, 5f)), Maths.Euler(Rng.Range(0, 360f), Rng.Range(0, 360f), 0));
        }
    }

    protected override void Start() => m_names.names = [.. JSONUtils.LoadResource("JSON/VisualEffects.json")["effects"].members.Select(static effect => effect.Key)];

    /// <summary>
    /// The heap is created without a parent and not under this page, so it has to be switched on
    /// and off along with it.
    /// </summary>
    protected override void Enable() => m_heap.SetActive(true);

    protected override void Disable()
    {
        VisualEffect.Clear(ref m_playing);
        if (m_heap != null)
            m_heap.SetActive(false);
    }

    void Play(string name)
    {
        // The last effect may have been played either way, so both are stopped.
        VisualEffect.Clear(ref m_playing);
        m_spot.Stop(clear: true);
        var path = JSONUtils.LoadResource("JSON/VisualEffects.json")["effects"][name]["path"].asString;
        // Only effects from the particles folder can be shown on the canvas; others play in the
        // scene even with the switch on.
        if (!m_onCanvas.isOn || !path.StartsWith(VisualEffect.PARTICLES_FOLDER, StringComparison.Ordinal))
        {
            m_playing = VisualEffectManager.Play(name, PLACE);
            return;
        }
        m_spot.effect = path[VisualEffect.PARTICLES_FOLDER.Length..];
        m_spot.Play();
    }
}
