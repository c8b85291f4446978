/*
 * Holds the palette and gloss levels as plain numbers, blends two colours channel by channel, and
 * packs a colour with its gloss into four bytes.
 */
namespace Tumblebox.Workshop;

/// <summary>The paint box: saturated, friendly, and few enough to be told apart in a heap. Written as 0xRRGGBB.</summary>
static class Colors
{
    public const int
        RED = 0xF0343F, ORANGE = 0xFF8A1C, GOLD = 0xFFB71F, YELLOW = 0xFFD029, LEMON = 0xFFEB52, LIME = 0xA4DE35,
        GREEN = 0x43C047, FOREST = 0x1F8F45, MINT = 0x86ECC4, TEAL = 0x16BFB0, SKY = 0x5CC6FF, BLUE = 0x2C86F5,
        PURPLE = 0x9249EA, MAGENTA = 0xE23CC0, PINK = 0xFF6BB0, ROSE = 0xFFB3D4, CREAM = 0xFFECC8, TAN = 0xEBAE66,
        BROWN = 0x9A5630, COCOA = 0x5F3620, WHITE = 0xFFFAF2, SILVER = 0xC6D0E0, GRAY = 0x8791A6, SLATE = 0x525C78,
        BLACK = 0x2D2A40, GLASS = 0xA9E6FF;

    public const float MATT = 0.2f, SATIN = 0.55f, GLOSSY = 0.9f, LACQUER = 1f;

    public static int Mix(int a, int b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        // Adding 0.5 before the cast rounds to the nearest step: black and white at t = 0.5 give
        // 127.5, hence 128 in each channel.
        int Channel(int shift) => (int)((a >> shift & 255) * (1 - t) + (b >> shift & 255) * t + 0.5f) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }

    /// <summary>
    /// Gloss travels in the fourth byte and isn't clamped here, so it must lie within 0 to 1; 0.55
    /// becomes 140.
    /// </summary>
    public static Color32 ToColor32(int color, float gloss) =>
        new((byte)(color >> 16), (byte)(color >> 8), (byte)color, (byte)(gloss * 255));
}
