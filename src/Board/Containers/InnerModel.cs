namespace Tumblebox;

/// <summary>A toy that one sees inside another: small, and without any weight of its own.</summary>
static class InnerModel
{
    /// <param name="size">Of its longest side.</param>
    /// <returns>Null when there is no such template.</returns>
    public static SceneObject? Create(Transform parent, string templatePath, float size, Quaternion rotation = default)
    {
        if (ResourcesManager.Load<Template>(templatePath) is not { } template)
            return null;
        var model = template.Create(parent, active: false);
        var body = model.Get<Body>();
        if (body != null)
            body.DestroyNow();
        foreach (var collider in model.GetAllInChildren<Collider>(inactive: true))
            collider.enabled = false;
        Fit(model.transform, size, rotation);
        model.SetActive(true);
        return model;
    }

    // Its parent is new and still lies straight at the origin.
    static void Fit(Transform model, float size, Quaternion rotation)
    {
        model.localPosition = Vector3.Zero;
        model.localRotation = rotation;
        model.localScale = Vector3.One;
        var renderers = model.sceneObject.GetAllInChildren<Renderer>(inactive: true);
        if (renderers.Count == 0)
            return;
        var bounds = renderers[0].bounds;
        foreach (var renderer in renderers)
            bounds.Encapsulate(renderer.bounds);
        var scale = size / MathF.Max(bounds.size.X, MathF.Max(bounds.size.Y, bounds.size.Z));
        model.localPosition = -bounds.center * scale;
        model.localScale = new(scale * model.parent!.scale.X);
    }
}
