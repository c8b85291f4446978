namespace Tumblebox.Engine;

/// <summary>What a template gives a property of each copy.</summary>
abstract class TemplateValue
{
    /// <param name="objects">Of the copy, in the template's order.</param>
    internal abstract object? Get(SceneObject[] objects);

    internal virtual IEnumerable<(Type type, string path)> resources => [];

    internal sealed class Constant(object? value) : TemplateValue
    {
        internal override object? Get(SceneObject[] objects) => value;
    }

    /// <summary>Loaded when the first copy needs it, so that the game's templates don't pull in all of its pictures.</summary>
    internal sealed class Resource(Type type, string path) : TemplateValue
    {
        internal override object? Get(SceneObject[] objects) => Resources.Load(type, path);
        internal override IEnumerable<(Type type, string path)> resources => [(type, path)];
    }

    /// <summary>Each renderer colours its own.</summary>
    internal sealed class OwnMaterial(string shader) : TemplateValue
    {
        internal override object Get(SceneObject[] objects) => new Material(shader);
    }

    internal sealed class Reference(int index, Type type, int component) : TemplateValue
    {
        internal override object Get(SceneObject[] objects) =>
            type == typeof(SceneObject) ? objects[index] : component < 0 ? objects[index].transform : objects[index].components[component];
    }

    internal sealed class Many(Type elementType, TemplateValue[] elements) : TemplateValue
    {
        internal override IEnumerable<(Type type, string path)> resources => elements.SelectMany(e => e.resources);

        internal override object Get(SceneObject[] objects)
        {
            var array = Array.CreateInstance(elementType, elements.Length);
            for (var i = 0; i < elements.Length; i++)
                array.SetValue(elements[i].Get(objects), i);
            return array;
        }
    }
}
