namespace Tumblebox.Workshop;

/// <summary>What one sees of a toy at a glance.</summary>
/// <param name="footprint">Square units that it covers in the heap, on average.</param>
/// <param name="bulk">Cubic units of the box that it needs.</param>
sealed record ToyLook(Tint tint, float footprint, float bulk)
{
    /// <summary>Toys of more colours than this leaves room for have no tint of their own.</summary>
    const float LEAST_SHARE = 0.55f;

    public static ToyLook Of(ModelData model)
    {
        var mesh = model.lods[^1];
        var areas = new Dictionary<Tint, float>();
        for (var i = 0; i < mesh.indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.vertices[mesh.indices[i]], mesh.vertices[mesh.indices[i + 1]], mesh.vertices[mesh.indices[i + 2]]);
            var tint = TintOf(a.color);
            areas[tint] = areas.GetValueOrDefault(tint) + Vector3.Cross(b.position - a.position, c.position - a.position).Length();
        }
        var most = areas.MaxBy(area => area.Value);
        var size = model.bounds.size;
        const float FILLED = 0.7f;
        return new(most.Value >= LEAST_SHARE * areas.Values.Sum() ? most.Key : Tint.MIXED, FILLED * (size.X * size.Y + size.Y * size.Z + size.X * size.Z) / 3, size.X * size.Y * size.Z);
    }

    static Tint TintOf(Color32 color)
    {
        var (red, green, blue) = (color.r / 255f, color.g / 255f, color.b / 255f);
        var (light, dark) = (Max(red, Max(green, blue)), Min(red, Min(green, blue)));
        var spread = light - dark;
        if (spread < 0.13f)
            return light > 0.8f ? Tint.WHITE : light > 0.35f ? Tint.GREY : Tint.BLACK;
        var hue = 60 * (light == red ? (green - blue) / spread : light == green ? 2 + (blue - red) / spread : 4 + (red - green) / spread);
        if (hue < 0)
            hue += 360;
        return hue switch
        {
            < 44 when light < 0.72f => Tint.BROWN,
            < 14 or >= 346 => dark > 0.45f ? Tint.PINK : Tint.RED,
            < 40 => Tint.ORANGE,
            < 66 => Tint.YELLOW,
            < 165 => Tint.GREEN,
            < 255 => Tint.BLUE,
            < 295 => Tint.PURPLE,
            _ => Tint.PINK,
        };
    }
}
