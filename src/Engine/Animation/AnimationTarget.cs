namespace Tumblebox.Engine;

/// <summary>What a track moves.</summary>
/// <param name="path">Of an object below the animated one; empty for that itself.</param>
/// <param name="property">For <see cref="Kind.VALUE"/>: a component and its property, such as "Plate.gloss".</param>
readonly record struct AnimationTarget(string path, AnimationTarget.Kind kind, string property = "")
{
    internal enum Kind
    {
        /// <summary>Added to where it rests, as are rotation and size.</summary>
        POSITION,
        ROTATION,
        SIZE,

        /// <summary>Times the size at which it rests.</summary>
        SCALE,
        OPACITY,
        COLOR,
        ACTIVE,
        FILL,
        VALUE,
    }
}
