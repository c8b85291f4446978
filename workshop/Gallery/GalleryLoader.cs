namespace Tumblebox.Workshop;

/// <summary>Brings the managers up, then the gallery.</summary>
sealed class GalleryLoader : Component
{
    protected override void Start() => StartRoutine(Gallery.Load());
}
