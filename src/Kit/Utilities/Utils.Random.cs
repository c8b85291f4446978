namespace Tumblebox;

/// <summary>Choices by chance. All draw from the game's one generator: whoever seeds it gets the same choices again.</summary>
public static partial class Utils
{
    /// <summary>Nothing is drawn for an empty list.</summary>
    public static T? GetRandomElement<T>(IReadOnlyList<T>? input) => input == null || input.Count == 0 ? default : input[Rng.Range(0, input.Count)];

    public static T? GetRandomElement<T>(IReadOnlySet<T>? input) => input == null || input.Count == 0 ? default : input.ElementAt(Rng.Range(0, input.Count));

    public static K? GetRandomKey<K, V>(IReadOnlyDictionary<K, V>? input) => GetRandomElement(input?.Keys.ToArray());

    public static V? GetRandomValue<K, V>(IReadOnlyDictionary<K, V>? input) => GetRandomElement(input?.Values.ToArray());

    /// <summary>Elements of weight 0 are not chosen, unless all are: then the first is.</summary>
    public static T? GetRandomElementByWeight<T>(IReadOnlyList<T>? input, Func<T, float>? getWeight)
    {
        if (input == null || getWeight == null || input.Count == 0)
            return default;
        var total = 0f;
        foreach (var element in input)
            total += getWeight(element);
        var drawn = Rng.Range(0, total);
        var sum = 0f;
        foreach (var element in input)
        {
            sum += getWeight(element);
            if (sum >= drawn)
                return element;
        }
        return input[0];
    }

    public static K? GetRandomKeyByWeight<K>(IReadOnlyDictionary<K, float>? input) where K : notnull =>
        input == null ? default : GetRandomElementByWeight(input.ToArray(), pair => pair.Value).Key;

    public static void Shuffle<T>(IList<T>? list)
    {
        for (var n = list?.Count ?? 0; n > 1; n--)
        {
            var j = Rng.Range(0, n);
            (list![j], list[n - 1]) = (list[n - 1], list[j]);
        }
    }

    /// <summary>The same on every run, unlike the text's own hash code.</summary>
    public static int GetStableHash(string text)
    {
        var hash = 2166136261;
        foreach (var character in text)
            hash = (hash ^ character) * 16777619;
        return (int)hash;
    }
}
