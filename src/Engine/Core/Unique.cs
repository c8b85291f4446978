using System.Security.Cryptography;

namespace Tumblebox.Engine;

/// <summary>Makes up names that nothing else in the world has.</summary>
public static class Unique
{
    const string DIGITS = "0123456789abcdef";

    static Random? m_dice;

    /// <summary>32 digits.</summary>
    public static string MakeNumber() => Make(DIGITS, 32);

    public static string Make(string letters, int length) =>
        m_dice == null ? RandomNumberGenerator.GetString(letters, length) : new(m_dice.GetItems<char>(letters, length));

    /// <summary>For a run that is to be like another one. Null brings real chance back.</summary>
    internal static void Use(Random? dice) => m_dice = dice;
}
