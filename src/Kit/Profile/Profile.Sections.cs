using System.Reflection;

namespace Tumblebox;

public static partial class Profile
{
    const string GAME = "Tumblebox.Game";
    const string NAMED_SECTIONS = "Tumblebox.ProfileSections";

    static OrderedDictionary<Type, ProfileEntry>? m_entries;

    internal static OrderedDictionary<Type, ProfileEntry> sections => m_entries ??= Create();

    /// <summary>A feature's own section. Every kind that there is stands in the file.</summary>
    public static T Get<T>() where T : ProfileEntry => (T)sections[typeof(T)];

    /// <summary>Those that the game has given a name come first in the file, in their order.</summary>
    static OrderedDictionary<Type, ProfileEntry> Create()
    {
        var game = Assembly.Load(GAME);
        var named = game.GetType(NAMED_SECTIONS)!.GetMethods().Select(static method => method.ReturnType);
        // What lies inside another class is a part of that one's section.
        var sections = named.Union(game.GetTypes()).Where(static type => type is { IsAbstract: false, IsNested: false } && type.IsSubclassOf(typeof(ProfileEntry)));
        return new(sections.Select(static type => KeyValuePair.Create(type, (ProfileEntry)Activator.CreateInstance(type)!)));
    }
}
