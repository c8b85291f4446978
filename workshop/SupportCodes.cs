/*
 * Turns a player's ID and gifts written as "name=amount" into a code on the console. Print has
 * Read parse each gift, lets UserSupportMessage encode the result, and returns 0, or 1 after an
 * error message.
 */
using Gift = Tumblebox.UserSupportMessage.Payload.Type;

namespace Tumblebox.Workshop;

/// <summary>Makes the codes by which support gives players something.</summary>
static class SupportCodes
{
    const int GROUP = 4;

    /// <param name="player">The ID at the foot of the player's settings.</param>
    /// <param name="gifts">"coins=500": what, and how much of it.</param>
    public static int Print(string player, string[] gifts)
    {
        try
        {
            var read = gifts.Select(Read).ToArray();
            // With a single gift, the second place is filled with NONE and 0.
            var (second, amount) = read.Length > 1 ? read[1] : (Gift.NONE, 0);
            var code = new UserSupportMessage(player, read[0].type, read[0].value, second, amount).Encode().ToUpperInvariant();
            // The last group may be shorter: ten characters print as 4-4-2.
            Console.WriteLine(string.Join('-', code.Chunk(GROUP).Select(static part => new string(part))));
            return 0;
        }
        catch (Exception error) when (error is ArgumentException or FormatException or OverflowException)
        {
            Console.Error.WriteLine($"{error.Message}. There are: {string.Join(", ", Enum.GetValues<Gift>().Skip(1).Select(UserSupportMessage.Payload.NameOf))}.");
            return 1;
        }
    }

    static (Gift type, int value) Read(string gift)
    {
        var parts = gift.Split('=', 2);
        // The index is cast to Gift below, so the enum's values must run from 0 without gaps.
        var type = Array.FindIndex(Enum.GetValues<Gift>(), known => UserSupportMessage.Payload.NameOf(known) == parts[0].ToLowerInvariant());
        // Without "=" the amount is 0.
        return type < 0 ? throw new ArgumentException($"Nothing is called \"{parts[0]}\"") : ((Gift)type, parts.Length > 1 ? int.Parse(parts[1], null) : 0);
    }
}
