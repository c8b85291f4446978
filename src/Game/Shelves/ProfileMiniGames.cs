/*
 * Gives the profile a "miniGames" entry with no saved values of its own.
 */
namespace Tumblebox;

[NotRunning]
public sealed class ProfileMiniGames() : ProfileEntry("miniGames");
