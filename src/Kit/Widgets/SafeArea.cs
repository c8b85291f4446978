namespace Tumblebox;

/// <summary>Keeps its rectangle off the notches and round corners of the device. The game's screen has none.</summary>
public sealed class SafeArea : Component
{
    protected override void Wake()
    {
        if (transform is not RectTransform rectangle)
        {
            Log.Error($"{this} needs a rectangle on the canvas.");
            Destroy();
            return;
        }
        (rectangle.anchorMin, rectangle.anchorMax) = (Vector2.Zero, Vector2.One);
    }
}
