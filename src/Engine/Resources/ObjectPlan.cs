/*
 * Turns one planned object into a SceneObject in two passes. Make creates it with its placement
 * and its sleeping components; Fill sets their values afterwards, since a value is looked up with
 * the array of the template's objects, which must have been made by then.
 */
namespace Tumblebox.Engine;

/// <summary>One object of a template, ready to be made as often as one likes.</summary>
sealed class ObjectPlan
{
    internal readonly record struct Value(ComponentProperty property, TemplateValue value);

    internal readonly record struct ComponentPlan(Type type, Value[] values);

    internal required string name { get; init; }

    /// <summary>Its parent's place in the template's order; -1 for the root.</summary>
    internal required int parent { get; init; }
    internal required Placement placement { get; init; }

    /// <summary>Null: as its parent.</summary>
    internal required bool? isOnCanvas { get; init; }
    internal required bool isActive { get; init; }
    internal required string tag { get; init; }
    internal required int layer { get; init; }
    internal required ComponentPlan[] components { get; init; }

    internal SceneObject Make(Transform? parent, bool active)
    {
        // Without a setting of its own, an object is on a canvas when its parent has a
        // RectTransform; with no parent it isn't.
        var made = new SceneObject(name, parent, isOnCanvas ?? parent is RectTransform, active) { tag = tag, layer = layer };
        placement.Apply(made.transform);
        foreach (var component in components)
            made.AddAsleep((Component)Activator.CreateInstance(component.type)!);
        return made;
    }

    internal void Fill(SceneObject[] objects, SceneObject made)
    {
        for (var i = 0; i < components.Length; i++)
        {
            // Matched by index alone: components must stay in the order in which Make added them
            // until Fill is done.
            var component = made.components[i];
            foreach (var (property, value) in components[i].values)
            {
                // Guards each value by itself, so that one that fails is logged and the others are
                // still set.
                try
                {
                    property.Set(component, value.Get(objects));
                }
                catch (Exception error)
                {
                    Log.Error($"{component}, {property.name}: {error}");
                }
            }
        }
    }
}
