/*
 * Turns XML elements into nodes that keep attributes as text, for TemplateCompiler to parse later.
 * Templates come in through ReadRoot and styles through ReadStyle; both end in Take, which handles
 * one element and recurses into its children. Other templates and styles are merged in first, and
 * what the element itself says is then laid over them. A fault is added to the list and reading
 * goes on with the next attribute or element.
 */
using System.Xml.Linq;

namespace Tumblebox.Engine;

/// <summary>Reads the elements of a template or style into nodes. Faults are gathered, so that a designer sees them all at once.</summary>
sealed class TemplateReader(List<string> faults)
{
    const string OBJECT = "Object";
    const string USE = "Use";
    const string SCENE = "Scene";

    /// <summary>What an element with a name says of its object; everything else is a property of a component.</summary>
    internal static bool IsPlace(string attribute) =>
        attribute is "active" or "tag" or "layer" or "inWorld" or "anchor" or "pivot" or "position" or "size" or "margins" or "rotation" or "scale";

    /// <summary>The file's objects: one, or those of a scene.</summary>
    internal List<ObjectNode> ReadRoot(XElement root, string name)
    {
        var nodes = new List<ObjectNode>();
        if (root.Name.LocalName == SCENE)
        {
            foreach (var element in root.Elements())
                ReadObject(element, nodes);
            return nodes;
        }
        ReadObject(root, nodes);
        // The list is empty when the root uses a template that couldn't be loaded, so the pattern
        // checks for that too.
        if (nodes is [var only] && only.name.Length == 0)
            only.name = name;
        return nodes;
    }

    internal ObjectNode ReadStyle(XElement element)
    {
        var node = new ObjectNode();
        // The element's own name is that of the style, so the kind comes from "is", which must
        // then be skipped or it would be blamed as an unknown property.
        Take(element, (string?)element.Attribute("is") ?? OBJECT, node, isObject: true, ignored: "is");
        return node;
    }

    /// <summary>
    /// Adds to the siblings one new node, the copied roots of a used template, or nothing when that
    /// template can't be loaded.
    /// </summary>
    void ReadObject(XElement element, List<ObjectNode> siblings)
    {
        if (element.Name.LocalName != USE)
        {
            var node = new ObjectNode();
            Take(element, element.Name.LocalName, node, isObject: true);
            siblings.Add(node);
            return;
        }
        var path = (string?)element.Attribute("template") ?? "";
        if (Resources.Load<Template>(path) is not { } template)
        {
            Blame(element, $"there is no template \"{path}\"");
            return;
        }
        // The loaded template is kept and given out again, so its nodes are copied before this
        // element changes them.
        foreach (var used in template.nodes)
            siblings.Add(used.CopyToInherit());
        // The last sibling is the copy just added. With several roots it would be unclear which
        // one is meant, so anything beyond the "template" attribute is a fault.
        if (template.nodes.Count == 1)
            Take(element, OBJECT, siblings[^1], isObject: true, ignored: "template");
        else if (element.HasElements || element.Attributes().Count() > 1)
            Blame(element, $"\"{path}\" has several objects, so there is nothing to change on it");
    }

    /// <summary>Adds to an object what an element of some kind says.</summary>
    /// <param name="isObject">The element is the object, not a further component of it.</param>
    void Take(XElement element, string kind, ObjectNode node, bool isObject, string? ignored = null)
    {
        var component = default(ComponentNode);
        if (kind != OBJECT)
        {
            // A component type hides a style of the same name. After a style the component stays
            // null, so attributes go to whichever component of the node has such a property.
            if (ComponentTypes.Find(kind) is { } type)
                component = Claim(node, type, new(kind, element.BaseUri, XmlFile.LineOf(element)));
            else if (Styles.Find(kind) is { } style)
                node.Inherit(style);
            else
                Blame(element, $"there is neither a component nor a style \"{kind}\"");
        }
        // On an object, "name" and places win over properties of the same name; on a further
        // component they are ordinary properties. "Label.color" sets "color" on the child "Label".
        // The element's own children aren't read yet, so this is for children that were inherited.
        foreach (var attribute in element.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (name == ignored)
                continue;
            if (isObject && name == "name")
                node.name = attribute.Value;
            else if (isObject && IsPlace(name))
                node.place.Set(name, Text(attribute));
            else if (name.IndexOf('.') is > 0 and var dot)
                SetOnChild(attribute, node, name[..dot], name[(dot + 1)..]);
            else if (!(component != null ? Set(component, name, attribute) : Set(node, name, attribute)))
                Blame(attribute, $"\"{kind}\" has no \"{name}\" that can be set");
        }
        // A child without a name is a further component of this node. With a name it changes the
        // inherited object of that name, or is a new object if there is none.
        foreach (var child in element.Elements())
        {
            if (child.Name.LocalName == USE)
                ReadObject(child, node.children);
            else if ((string?)child.Attribute("name") is not { } childName)
                Take(child, child.Name.LocalName, node, isObject: false);
            else if (node.Find(childName, onlyInherited: true) is { } inherited)
                Change(child, inherited);
            else
                ReadObject(child, node.children);
        }
    }

    void Change(XElement element, ObjectNode inherited)
    {
        inherited.isChanged = true;
        // Take overwrites the name with the one in the element. The inherited one is put back,
        // because references are matched against it.
        var name = inherited.name;
        Take(element, element.Name.LocalName, inherited, isObject: true);
        inherited.name = name;
    }

    /// <summary>The component that a style or another template brought, or a new one.</summary>
    static ComponentNode Claim(ObjectNode node, Type type, TemplateText origin)
    {
        // Claiming clears the inherited mark, so of two elements of one type the first changes the
        // inherited component and the second adds another.
        var component = node.components.Find(c => c.isInherited && type.IsAssignableFrom(c.type));
        if (component == null)
            node.components.Add(component = new(type, origin));
        // A missing part is blamed on the origin, which is now the line that claimed the
        // component.
        component.origin = origin;
        component.isInherited = false;
        return component;
    }

    void SetOnChild(XAttribute attribute, ObjectNode node, string childName, string property)
    {
        if (node.Find(childName) is not { } child)
        {
            Blame(attribute, $"there is no \"{childName}\" in it");
            return;
        }
        // The old name stays beside the new one: FindReference compares the old, FindNumbered
        // prefers the new.
        if (property == "name")
            child.newName = attribute.Value;
        if (IsPlace(property))
            child.place.Set(property, Text(attribute));
        else if (!Set(child, property, attribute))
            Blame(attribute, $"\"{childName}\" has no \"{property}\" that can be set");
    }

    /// <summary>
    /// The first component that has the property takes it, so their order matters.
    /// </summary>
    bool Set(ObjectNode node, string name, XAttribute attribute)
    {
        foreach (var component in node.components)
        {
            if (Set(component, name, attribute))
                return true;
        }
        return false;
    }

    bool Set(ComponentNode component, string name, XAttribute attribute)
    {
        // The compiler relies on this check when it looks up the property again.
        if (ComponentProperty.Find(component.type, name) == null)
            return false;
        component.values.Set(name, Text(attribute));
        return true;
    }

    /// <summary>
    /// The compiler compares this file with its own to decide whether a fault is its to report.
    /// </summary>
    static TemplateText Text(XAttribute attribute) => new(attribute.Value, attribute.BaseUri, XmlFile.LineOf(attribute));

    void Blame(XObject thing, string fault) => faults.Add($"{XmlFile.Where(thing)}: {fault}.");
}
