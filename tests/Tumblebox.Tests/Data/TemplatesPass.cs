namespace Tumblebox.Tests;

/// <summary>Every style and template loads and can be made, and everything that they name is there.</summary>
public sealed class TemplatesPass : DataPass
{
    static readonly string[] FOLDERS = ["Scenes", "Prefabs", "Items", "Templates"];

    readonly Dictionary<(string machine, string path), bool> m_isFound = [];

    public override IEnumerable<string> FindFaults()
    {
        foreach (var name in Styles.names)
            Styles.Find(name);
        foreach (var path in FOLDERS.SelectMany(f => Find(f, ".xml")))
        {
            if (Resources.Load<Template>(path) is not { } template)
                continue;
            foreach (var (type, resource) in template.resources.Where(r => IsMissing(r.type, r.path)))
                yield return $"{path}: there is no {type.Name} \"{resource}\".";
            if (template.rootCount != 1)
                continue;
            var made = template.Create(active: false);
            // What an item does is only added to it on the board.
            var isWhole = !path.StartsWith("Items/", StringComparison.Ordinal);
            foreach (var fault in made.GetAllInChildren<Animator>(inactive: true).SelectMany(a => FindFaults(a, isWhole)))
                yield return $"{path}: {fault}";
            made.DestroyNow();
        }
        foreach (var ((machine, path), _) in m_isFound.Where(static target => !target.Value))
            yield return $"\"{machine}\" moves \"{path}\", which nothing that plays it has.";
    }

    /// <summary>What an animator's machine calls has to be there, and what it moves in one of those that share it: windows have no more than they need.</summary>
    IEnumerable<string> FindFaults(Animator animator, bool isWhole)
    {
        // Code may choose one later.
        if (animator.machine.Length == 0)
            yield break;
        if (Resources.Load<AnimationMachine>("Animations/" + animator.machine) is not { } machine)
        {
            yield return $"{animator} has no machine \"{animator.machine}\".";
            yield break;
        }
        foreach (var target in machine.targets)
            m_isFound[(animator.machine, target.path)] = m_isFound.GetValueOrDefault((animator.machine, target.path)) || AnimatedValue.Bind(animator.sceneObject, target) != null;
        foreach (var moment in machine.states.SelectMany(s => s.moments).Where(_ => isWhole).DistinctBy(m => m.method))
        {
            if (!animator.sceneObject.components.Any(c => Animator.FindMethod(c.GetType(), moment.method, moment.value != null) != null))
                yield return $"\"{animator.machine}\" calls \"{moment.method}\", which no component of {animator} has.";
        }
    }
}
