namespace Tumblebox;

/// <summary>Where a rectangle is on the screen.</summary>
public static class UIExtension
{
    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public static Vector3[] GetWorldCorners(this RectTransform rectangle)
    {
        var corners = new Vector3[4];
        rectangle.GetCorners(corners);
        return corners;
    }

    public static float GetMinX(this RectTransform rectangle) => Utils.GetWorldSpaceRect(rectangle).xMin;
    public static float GetMaxX(this RectTransform rectangle) => Utils.GetWorldSpaceRect(rectangle).xMax;
    public static float GetMinY(this RectTransform rectangle) => Utils.GetWorldSpaceRect(rectangle).yMin;
    public static float GetMaxY(this RectTransform rectangle) => Utils.GetWorldSpaceRect(rectangle).yMax;
}
