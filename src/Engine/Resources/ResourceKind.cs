namespace Tumblebox.Engine;

/// <summary>How resources of one type come about.</summary>
/// <param name="extensions">Of the files that may hold one, the first found wins.</param>
/// <param name="read">Runs on any thread, unless <paramref name="needsGame"/> is set.</param>
/// <param name="needsGame">Reading looks at other resources, so it has to happen on the game's own thread.</param>
/// <param name="isKept">The same one is given out again; otherwise the file is read each time.</param>
sealed record ResourceKind(string[] extensions, Func<ResourceFile, object?> read, bool needsGame = false, bool isKept = true);
