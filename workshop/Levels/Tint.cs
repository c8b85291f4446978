namespace Tumblebox.Workshop;

/// <summary>Colours as a player in a hurry tells them apart.</summary>
enum Tint { MIXED, RED, ORANGE, YELLOW, GREEN, BLUE, PURPLE, PINK, BROWN, WHITE, GREY, BLACK }
