/*
 * Identifies keys for Input, which holds them in sets as down, pressed, released or consumed.
 */
namespace Tumblebox.Engine;

/// <summary>The keys that the game knows.</summary>
public enum Key
{
    NONE,
    ESCAPE, ENTER, BACKSPACE, DELETE, TAB, SPACE,
    LEFT, RIGHT, UP, DOWN, HOME, END,
    SHIFT, CONTROL,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
}
