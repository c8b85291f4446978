using System.Numerics;
using System.Xml.Linq;

namespace Tumblebox.Engine;

/// <summary>Reads the machines and the library of motions in "Animations/". Faults are gathered, so that a designer sees them all at once.</summary>
sealed class MachineReader
{
    const string FOLDER = "Animations/";
    const string MOTIONS = FOLDER + "Motions.xml";

    static Dictionary<string, XElement>? m_motions;
    static List<string>? m_beingRead;

    readonly List<string> m_faults = [];
    readonly List<AnimationTarget> m_targets = [];

    internal static AnimationMachine Read(ResourceFile file) => new MachineReader().Read(file.path, XmlFile.Read(file.name, file.content));

    AnimationMachine Read(string path, XElement root)
    {
        var states = new List<AnimationMachine.State>();
        if ((string?)root.Attribute("is") is { } basis)
            Inherit(path, root, basis, states);
        foreach (var element in root.Elements())
        {
            if (element.Name.LocalName != "State")
            {
                Blame(element, $"a machine has states, no \"{element.Name.LocalName}\"");
                continue;
            }
            var name = (string?)element.Attribute("name") ?? "";
            var known = states.FindIndex(s => s.name == name);
            var state = ReadState(element, name, known < 0 ? FindModel(element, states) : states[known]);
            if (known < 0)
                states.Add(state);
            else
                states[known] = state;
        }
        foreach (var state in states)
        {
            foreach (var other in new[] { state.next, state.after })
            {
                if (other != null && !states.Exists(s => s.name == other))
                    Blame(root, $"\"{state.name}\" names the state \"{other}\", which there isn't");
            }
        }
        if (states.Count == 0)
            Blame(root, "there is no state");
        if (m_faults.Count > 0)
            Log.Error(string.Join('\n', m_faults));
        return new(states, [.. m_targets], m_faults);
    }

    /// <summary>Takes over another machine's states.</summary>
    void Inherit(string path, XElement root, string basis, List<AnimationMachine.State> states)
    {
        m_beingRead ??= [];
        if (m_beingRead.Contains(path))
        {
            Blame(root, "it builds on itself");
            return;
        }
        m_beingRead.Add(path);
        var machine = Resources.Load<AnimationMachine>(FOLDER + basis);
        m_beingRead.Remove(path);
        if (machine == null)
        {
            Blame(root, $"there is no machine \"{basis}\"");
            return;
        }
        states.AddRange(machine.states);
        m_targets.AddRange(machine.targets);
    }

    /// <summary>A state may do the same as another under a name of its own.</summary>
    AnimationMachine.State? FindModel(XElement element, List<AnimationMachine.State> states)
    {
        if ((string?)element.Attribute("like") is not { } name)
            return null;
        if (states.Find(s => s.name == name) is { } model)
            return model with { clip = (string?)element.Attribute("name") ?? "", trigger = null, after = null };
        Blame(element, $"there is no state \"{name}\" above it");
        return null;
    }

    /// <param name="basis">The inherited state of the same name, or the one it is like. What the element holds takes the place of what that one did.</param>
    AnimationMachine.State ReadState(XElement element, string name, AnimationMachine.State? basis)
    {
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is not ("name" or "clip" or "length" or "loops" or "next" or "trigger" or "after" or "like"))
                Blame(attribute, $"a state has no \"{attribute.Name.LocalName}\"");
        }
        if (name.Length == 0)
            Blame(element, "a state needs a name");
        var tracks = new List<AnimationMachine.Track>();
        var moments = new List<AnimationMachine.Moment>();
        var length = ReadNumber(element, "length", FindLength(element) is > 0 and var own ? own : basis?.length ?? 0);
        foreach (var child in element.Elements())
        {
            if (child.Name.LocalName == "Call")
                moments.Add(ReadMoment(child, length));
            else
                ReadMotion(child, length, tracks);
        }
        if (basis != null && !element.HasElements)
        {
            tracks.AddRange(basis.tracks);
            moments.AddRange(basis.moments);
        }
        return new(name, (string?)element.Attribute("clip") ?? basis?.clip ?? name, length, ReadFlag(element, "loops", basis?.loops ?? false),
            (string?)element.Attribute("next") ?? basis?.next, (string?)element.Attribute("trigger") ?? basis?.trigger,
            (string?)element.Attribute("after") ?? basis?.after, [.. tracks], [.. moments.OrderBy(m => m.at)]);
    }

    /// <summary>Until the last thing in it is over.</summary>
    float FindLength(XElement state) =>
        state.Elements().Select(e => ReadNumber(e, "at", 0) + ReadNumber(e, "each", 0) * (PathsOf(e).Length - 1) + ReadNumber(e, "length", 0)).DefaultIfEmpty().Max();

    static string[] PathsOf(XElement motion) => ((string?)motion.Attribute("on") ?? "").Split(';', StringSplitOptions.TrimEntries);

    AnimationMachine.Moment ReadMoment(XElement element, float stateLength)
    {
        var method = (string?)element.Attribute("method") ?? "";
        if (method.Length == 0)
            Blame(element, "a call needs a method");
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is not ("at" or "method" or "value"))
                Blame(attribute, $"a call has no \"{attribute.Name.LocalName}\"");
        }
        return new(ReadNumber(element, "at", stateLength), method, (string?)element.Attribute("value"));
    }

    /// <summary>A track, or a motion of the library with all of its tracks.</summary>
    void ReadMotion(XElement element, float stateLength, List<AnimationMachine.Track> tracks)
    {
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is not ("on" or "at" or "length" or "each" or "amount" or "repeat" or "backwards" or "keys" or "property"))
                Blame(attribute, $"a motion has no \"{attribute.Name.LocalName}\"");
        }
        XElement[] parts = FindKind(element) != null ? [element] : FindMotion(element);
        var paths = PathsOf(element);
        var at = ReadNumber(element, "at", 0);
        // One after the other, when several objects do the same.
        var each = ReadNumber(element, "each", 0);
        var length = ReadNumber(element, "length", Math.Max(0, stateLength - at - each * (paths.Length - 1)));
        if (length <= 0)
            Blame(element, "neither it nor its state says how long it takes");
        var amount = ReadNumbers(element, "amount", [1]);
        foreach (var path in paths)
        {
            for (var i = 0; i < parts.Length; i++)
            {
                var kind = FindKind(parts[i])!.Value;
                var target = FindTarget(new(path, kind, (string?)parts[i].Attribute("property") ?? ""), parts[i]);
                var keys = ReadKeys(parts[i], kind, i == 0 ? amount : [1]);
                tracks.Add(new(target, at, length, (int)ReadNumber(element, "repeat", 1), ReadFlag(element, "backwards", false), keys));
            }
            at += each;
        }
    }

    XElement[] FindMotion(XElement element)
    {
        if (m_motions == null)
        {
            m_motions = [];
            foreach (var motion in Folders.Find(MOTIONS) is { } library ? XmlFile.Read(MOTIONS, SafeFile.Read(library)).Elements() : [])
                m_motions[motion.Name.LocalName] = motion;
        }
        if (m_motions.TryGetValue(element.Name.LocalName, out var found))
            return [.. found.Elements().Where(e => FindKind(e) != null)];
        Blame(element, $"there is no motion \"{element.Name.LocalName}\"");
        return [];
    }

    static AnimationTarget.Kind? FindKind(XElement element) =>
        Enum.TryParse<AnimationTarget.Kind>(element.Name.LocalName.ToUpperInvariant(), out var kind) ? kind : null;

    int FindTarget(AnimationTarget target, XElement element)
    {
        if (target.kind == AnimationTarget.Kind.VALUE)
        {
            var names = target.property.Split('.');
            if (names.Length != 2 || ComponentTypes.Find(names[0])?.GetProperty(names[1])?.PropertyType != typeof(float))
                Blame(element, $"\"{target.property}\" is no component with a property that is a number");
        }
        var known = m_targets.IndexOf(target);
        if (known >= 0)
            return known;
        m_targets.Add(target);
        return m_targets.Count - 1;
    }

    /// <summary>Apart by semicolons: the time (0 to 1), the value, and if it isn't smooth the way there.</summary>
    AnimationKey[] ReadKeys(XElement element, AnimationTarget.Kind kind, float[] amount)
    {
        var texts = ((string?)element.Attribute("keys") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        var keys = new AnimationKey[texts.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var words = texts[i].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            var approach = words.Length > 2 && char.IsLetter(words[^1][0]) ? ValueReader.ReadEnum(typeof(AnimationKey.Approach), words[^1]) : AnimationKey.Approach.SMOOTH;
            var values = string.Join(' ', words.Skip(1).Where(w => !char.IsLetter(w[0])));
            if (approach == null || words.Length < 2 || !ValueReader.TryReadNumbers(words[0], out var time) || ReadValue(kind, values, amount) is not { } value)
            {
                Blame(element, $"\"{texts[i].Trim()}\" is no key for {element.Name.LocalName}");
                return [default];
            }
            keys[i] = new(time[0], value, (AnimationKey.Approach)approach);
        }
        if (keys.Length > 0)
            return keys;
        Blame(element, "there are no keys");
        return [default];
    }

    static Vector4? ReadValue(AnimationTarget.Kind kind, string text, float[] amount)
    {
        if (kind == AnimationTarget.Kind.COLOR)
            return Color.TryParseHex(text, out var color) ? color : null;
        if (!ValueReader.TryReadNumbers(text, out var n) || n.Length is 0 or > 3)
            return null;
        var more = amount.Length == 1 ? new Vector3(amount[0]) : new(amount[0], amount[1], amount.Length > 2 ? amount[2] : 0);
        var value = new Vector3(n[0], n.Length > 1 ? n[1] : 0, n.Length > 2 ? n[2] : 0);
        return kind switch
        {
            // One number turns on the screen.
            AnimationTarget.Kind.ROTATION => new((n.Length == 1 ? new(0, 0, n[0]) : value) * more, 0),
            AnimationTarget.Kind.POSITION or AnimationTarget.Kind.SIZE => new((n.Length == 1 ? new(n[0]) : value) * more, 0),
            AnimationTarget.Kind.SCALE => new(Vector3.One + ((n.Length == 1 ? new(n[0]) : n.Length == 2 ? value with { Z = 1 } : value) - Vector3.One) * more, 0),
            _ => new(value, 0),
        };
    }

    float ReadNumber(XElement element, string name, float usual) => ReadNumbers(element, name, [usual])[0];

    float[] ReadNumbers(XElement element, string name, float[] usual)
    {
        if (element.Attribute(name) is not { } attribute)
            return usual;
        if (ValueReader.TryReadNumbers(attribute.Value, out var numbers) && numbers.Length > 0)
            return numbers;
        Blame(attribute, $"\"{attribute.Value}\" is no {name}");
        return usual;
    }

    bool ReadFlag(XElement element, string name, bool usual)
    {
        if (element.Attribute(name) is not { } attribute)
            return usual;
        if (bool.TryParse(attribute.Value, out var flag))
            return flag;
        Blame(attribute, $"{name} is \"true\" or \"false\"");
        return usual;
    }

    void Blame(XObject thing, string fault)
    {
        var line = $"{XmlFile.Where(thing)}: {fault}.";
        if (!m_faults.Contains(line))
            m_faults.Add(line);
    }
}
