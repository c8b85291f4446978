using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// One kind of particle and how it comes, as an element of an effect's file says. Lengths are units of the world, times
/// seconds, angles degrees, counted counter-clockwise from the right.
/// </summary>
sealed class ParticleSource
{
    public ParticleSource(AttributeReader reader)
    {
        sprite = ParticleAtlas.Find(reader.Text("sprite", "soft"));
        texture = reader.Text("texture");
        isAdded = reader.Flag("add");
        delay = reader.Number("delay");
        duration = reader.Number("duration");
        isLooping = reader.Flag("loop");
        burst = reader.Between("burst");
        interval = reader.Number("interval");
        rate = reader.Number("rate");
        life = reader.Between("life", 1);
        speed = reader.Between("speed");
        direction = reader.Number("direction", 90);
        spread = reader.Number("spread", 360);
        rise = reader.Between("rise");
        radius = reader.Between("radius");
        box = new(reader.Number("width"), reader.Number("height"));
        offset = new(reader.Number("x"), reader.Number("y"));
        gravity = reader.Number("gravity");
        drag = reader.Number("drag");
        size = reader.Between("size", 0.3f);
        stretch = reader.Number("stretch");
        angle = reader.Between("angle");
        spin = reader.Between("spin");
        flutter = reader.Number("flutter");
        follows = reader.Flag("follows");
        pull = reader.Number("pull");
        colors = reader.Colors("colors");
        sizes = reader.Along("sizes", 1);
        tints = reader.Along("tints", Color.white, text => reader.ParseColor("tints", text), Color.Lerp);
        alphas = reader.Along("alphas", 1);
        reader.End();
    }

    /// <summary>One of the shapes that the game draws for itself at its start.</summary>
    public Rect sprite { get; }

    /// <summary>A picture in place of the sprite, by its path.</summary>
    public string texture { get; }

    /// <summary>Adds its light to what is behind.</summary>
    public bool isAdded { get; }

    /// <summary>Seconds from the effect's start to this source's.</summary>
    public float delay { get; }

    /// <summary>How long it goes on after that; a single burst needs none.</summary>
    public float duration { get; }

    /// <summary>Begins again until it is stopped.</summary>
    public bool isLooping { get; }

    /// <summary>Particles at once, at the start and then at every interval.</summary>
    public Between burst { get; }
    public float interval { get; }

    /// <summary>Particles a second.</summary>
    public float rate { get; }
    public Between life { get; }
    public Between speed { get; }

    /// <summary>Where they fly to; with a spread of 360 everywhere.</summary>
    public float direction { get; }
    public float spread { get; }

    /// <summary>Speed towards the player, who sees it as growing.</summary>
    public Between rise { get; }

    /// <summary>They come from a ring, or from a box.</summary>
    public Between radius { get; }
    public Vector2 box { get; }
    public Vector2 offset { get; }

    /// <summary>Pulls down the screen.</summary>
    public float gravity { get; }

    /// <summary>Share of the speed that is lost in a second.</summary>
    public float drag { get; }
    public Between size { get; }

    /// <summary>Seconds of flight that a particle is long, turned into its flight.</summary>
    public float stretch { get; }
    public Between angle { get; }
    public Between spin { get; }

    /// <summary>Turns a second about its own axis, as paper does.</summary>
    public float flutter { get; }

    /// <summary>Goes with the object after it was born.</summary>
    public bool follows { get; }

    /// <summary>Speeds towards the middle.</summary>
    public float pull { get; }

    /// <summary>Each particle has one of them.</summary>
    public Color[] colors { get; }

    /// <summary>Factors along a particle's life.</summary>
    public float[] sizes { get; }
    public Color[] tints { get; }
    public float[] alphas { get; }
}
