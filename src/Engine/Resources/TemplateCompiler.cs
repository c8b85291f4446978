/*
 * Flattens a tree of nodes into an array and makes one plan per node, with texts parsed and
 * references turned into indices into that array. Template.Read compiles the roots of a file one
 * after another, while Styles.Find compiles a style just for its faults. Compile refills the
 * object list and the index table, and the methods below it rely on both. A value that can't be
 * read is left out of its plan, and its fault goes to the list shared with the reader.
 */
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>Turns nodes into plans: reads every value once and finds what references mean.</summary>
/// <param name="isFragment">A style: what it refers to may lie around it.</param>
sealed class TemplateCompiler(string file, List<string> faults, bool isFragment = false)
{
    /// <summary>
    /// Shared by all compilers. A null value marks a text that was tried and can't be read as that
    /// type.
    /// </summary>
    static Dictionary<(Type type, string text), TemplateValue.Constant?>? m_constants;

    /// <summary>
    /// The position in this list is also the index of the plan, and what parents and references are
    /// given as.
    /// </summary>
    readonly List<(ObjectNode node, int parent)> m_objects = [];
    readonly Dictionary<ObjectNode, int> m_indices = [];

    internal ObjectPlan[] Compile(ObjectNode root)
    {
        // One compiler serves several roots, and indices count within one root, so a reference
        // can't reach into another root of the scene.
        m_objects.Clear();
        m_indices.Clear();
        Flatten(root, -1);
        var plans = new ObjectPlan[m_objects.Count];
        // A parent has a lower index than its children, so its plan is there when a child takes
        // over its layer.
        for (var i = 0; i < plans.Length; i++)
            plans[i] = Plan(i, m_objects[i].parent < 0 ? null : plans[m_objects[i].parent]);
        return plans;
    }

    /// <summary>
    /// Goes depth first: A with the children B and D, and C below B, become A 0, B 1, C 2, D 3 with
    /// the parents -1, 0, 1, 0. Template.Make needs parents to come first, as it creates objects in
    /// this order.
    /// </summary>
    void Flatten(ObjectNode node, int parent)
    {
        var index = m_objects.Count;
        m_objects.Add((node, parent));
        m_indices.Add(node, index);
        foreach (var child in node.children)
            Flatten(child, index);
    }

    ObjectPlan Plan(int index, ObjectPlan? parent)
    {
        var (node, parentIndex) = m_objects[index];
        var placement = new Placement();
        var layer = parent?.layer ?? Layers.DEFAULT;
        bool isActive = true, isInWorld = false;
        var tag = "";
        foreach (var (attribute, text) in node.place)
        {
            if (attribute == "tag")
            {
                tag = text.value;
                continue;
            }
            // Each arm stores its value and tells whether the text was fit for it; a name that
            // isn't listed is left to the placement.
            var isFine = attribute switch
            {
                "layer" => (layer = Layers.Get(text.value)) >= 0,
                "active" => bool.TryParse(text.value, out isActive),
                "inWorld" => bool.TryParse(text.value, out isInWorld),
                _ => placement.Set(attribute, text.value),
            };
            if (!isFine)
                Blame(text, $"\"{text.value}\" is no {attribute}");
        }
        // isOnCanvas has three states: "inWorld" forces false, a rectangle or a canvas component
        // gives true, and null leaves it open. The components keep the node's order, because
        // references point at them by position.
        return new()
        {
            name = node.name,
            parent = parentIndex,
            placement = placement,
            isOnCanvas = isInWorld ? false : placement.isRectangle || node.components.Exists(IsForCanvas) ? true : null,
            isActive = isActive,
            tag = tag,
            layer = layer,
            components = [.. node.components.Select(c => new ObjectPlan.ComponentPlan(c.type, ReadValues(c, index)))],
        };
    }

    static bool IsForCanvas(ComponentNode component) =>
        component.type == typeof(Canvas) || component.type.IsSubclassOf(typeof(Graphic)) || component.type.IsSubclassOf(typeof(Arranger));

    ObjectPlan.Value[] ReadValues(ComponentNode component, int index)
    {
        var values = new List<ObjectPlan.Value>(component.values.count);
        foreach (var (name, text) in component.values)
        {
            // Never null: the reader stores a value only after finding a property of that name on
            // the component's type.
            var property = ComponentProperty.Find(component.type, name)!;
            // Null means that the text doesn't fit. A reference left empty on purpose is a
            // constant holding null instead, so it is set and not blamed.
            if (Read(property.type, text.value, index) is { } value)
                values.Add(new(property, value));
            else if (!isFragment || !IsReference(property.type))
                Blame(text, IsReference(property.type) ? $"{name}: there is no {property.type.Name} on \"{text.value}\"" : $"{name}: \"{text.value}\" is no {Describe(property.type)}");
        }
        // The parts of a style's component may be supplied by the object that uses it, so they
        // aren't demanded here.
        if (!isFragment)
            AddParts(component, index, values);
        return [.. values];
    }

    /// <summary>
    /// Fills properties that name a part of the object by path. An array takes what is there, even
    /// nothing; a single part that is missing is a fault unless it is optional.
    /// </summary>
    void AddParts(ComponentNode component, int index, List<ObjectPlan.Value> values)
    {
        var node = m_objects[index].node;
        foreach (var part in ComponentPart.FindAll(component.type))
        {
            var type = part.type.IsArray ? part.type.GetElementType()! : part.type;
            // Numbered objects without a component of the element type are dropped, so the array
            // may be shorter than the numbering suggests.
            if (part.type.IsArray)
                values.Add(new(part, new TemplateValue.Many(type, [.. FindNumbered(node, part.path).Select(n => Refer(type, n)).OfType<TemplateValue>()])));
            else if ((part.path == "this" ? node : node.Find(part.path)) is { } found && Refer(type, found) is { } reference)
                values.Add(new(part, reference));
            else if (!part.isOptional)
                Blame(component.origin, $"{component.type.Name} needs a {type.Name} \"{part.path}\" below \"{node.name}\"");
        }
    }

    /// <summary>"Star1", "Star2" and so on, in the template's order.</summary>
    static IEnumerable<ObjectNode> FindNumbered(ObjectNode node, string name)
    {
        foreach (var child in node.children)
        {
            // A new name counts before the old one. For "Star", "Star12" matches, but "Star" and
            // "StarA" don't: at least one character must follow, and digits only. Numbers aren't
            // sorted, so "Star2" comes first if it is written first.
            var present = child.newName ?? child.name;
            if (present.Length > name.Length && present.StartsWith(name, StringComparison.Ordinal) && present.AsSpan(name.Length).IndexOfAnyExceptInRange('0', '9') < 0)
                yield return child;
            foreach (var deeper in FindNumbered(child, name))
                yield return deeper;
        }
    }

    /// <summary>
    /// Picks the kind of value by type; null tells ReadValues to blame the text. A resource is only
    /// noted by type and path here, so a missing file isn't noticed at this point.
    /// </summary>
    TemplateValue? Read(Type type, string text, int index)
    {
        if (IsReference(type))
            return text.Length == 0 ? new TemplateValue.Constant(null) : FindReference(type, text, index);
        if (Resources.IsResource(type))
            return text.Length == 0 ? new TemplateValue.Constant(null) : new TemplateValue.Resource(type, text);
        if (type == typeof(Material))
            return new TemplateValue.OwnMaterial(text);
        if (type.IsArray)
            return ReadMany(type.GetElementType()!, text, index);
        return type == typeof(string) ? new TemplateValue.Constant(text) : ReadConstant(type, text);
    }

    /// <summary>Properties only copy it, so one serves all that say the same: "true" and "#ffffff" stand a thousand times in a screen.</summary>
    static TemplateValue.Constant? ReadConstant(Type type, string text)
    {
        // A failed read leaves null under its key, so the same bad text isn't parsed twice, though
        // each use is still blamed. Nothing may be added to the dictionary while this reference
        // into it is in use, so TryRead must not lead back here.
        ref var constant = ref CollectionsMarshal.GetValueRefOrAddDefault(m_constants ??= [], (type, text), out var isKnown);
        if (!isKnown && ValueReader.TryRead(type, text, out var value))
            constant = new(value);
        return constant;
    }

    TemplateValue.Many? ReadMany(Type type, string text, int index)
    {
        // "1; 2;;" gives two elements, and an empty text gives an empty array.
        var parts = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var elements = new TemplateValue[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            // One bad element fails the whole property, so no array with a gap is made.
            if (Read(type, parts[i], index) is not { } element)
                return null;
            elements[i] = element;
        }
        return new(type, elements);
    }

    /// <summary>
    /// The attribute has to stand on the interface itself.
    /// </summary>
    static bool IsReference(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type) || type.IsInterface && type.IsDefined(typeof(SceneInterfaceAttribute), false);

    /// <summary>"this", or the nearest object of a name: below the own object first, then around it.</summary>
    TemplateValue.Reference? FindReference(Type type, string path, int index)
    {
        if (path == "this")
            return Refer(type, index);
        // For a lamp in a room, it tries the lamp, what is below it, the room, then what is below
        // that. An object on the way up that has the name but not the type is passed over, whereas
        // the first one found below decides, even if it lacks the type.
        for (var i = index; i >= 0; i = m_objects[i].parent)
        {
            if (m_objects[i].node.name == path && Refer(type, i) is { } around)
                return around;
            if (m_objects[i].node.Find(path) is { } found)
                return Refer(type, found);
        }
        return null;
    }

    /// <summary>
    /// The node has to belong to the tree being compiled, or the lookup throws.
    /// </summary>
    TemplateValue.Reference? Refer(Type type, ObjectNode node) => Refer(type, m_indices[node]);

    TemplateValue.Reference? Refer(Type type, int index)
    {
        // -1 stands for the object or its transform, which aren't in the list of components.
        if (typeof(Transform).IsAssignableFrom(type) || type == typeof(SceneObject))
            return new(index, type, -1);
        // The first component that fits wins, subclasses included.
        var component = m_objects[index].node.components.FindIndex(c => type.IsAssignableFrom(c.type));
        return component < 0 ? null : new(index, type, component);
    }

    /// <summary>
    /// Enums are tested first because their type code is that of the underlying number, which would
    /// describe them as a "whole number".
    /// </summary>
    static string Describe(Type type) => Type.GetTypeCode(Nullable.GetUnderlyingType(type) ?? type) switch
    {
        _ when type.IsEnum => $"{type.Name} ({string.Join(", ", Enum.GetNames(type))})",
        TypeCode.Single or TypeCode.Double => "number",
        TypeCode.Int32 or TypeCode.Int64 => "whole number",
        TypeCode.Boolean => "\"true\" or \"false\"",
        _ => type.Name,
    };

    // What came from another file is blamed when that one is read.
    void Blame(TemplateText text, string fault)
    {
        if (text.file == file)
            faults.Add($"{file}({text.line}): {fault}.");
    }
}
