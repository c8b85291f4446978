namespace Tumblebox.Tests;

/// <summary>Every style and template loads and can be made, and everything that they name is there.</summary>
public sealed class TemplatesPass : DataPass
{
    static readonly string[] FOLDERS = ["Scenes", "Prefabs", "Items", "Templates"];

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
    }

    /// <summary>What an animator's machine moves and calls has to be there.</summary>
    static IEnumerable<string> FindFaults(Animator animator, bool isWhole)
    {
        // Code may choose one later.
        if (animator.machine.Length == 0)
            yield break;
        if (Resources.Load<AnimationMachine>("Animations/" + animator.machine) is not { } machine)
        {
            yield return $"{animator} has no machine \"{animator.machine}\".";
            yield break;
        }
        // Those outside the folders belong to all kinds of windows, which have no more of what they move than they need.
        var isShared = !animator.machine.Contains('/');
        foreach (var target in machine.targets.Where(t => !isShared && AnimatedValue.Bind(animator.sceneObject, t) == null))
            yield return $"\"{animator.machine}\" moves {target.kind} of \"{target.path}\", which {animator} doesn't have.";
        foreach (var moment in machine.states.SelectMany(s => s.moments).Where(_ => isWhole).DistinctBy(m => m.method))
        {
            if (!animator.sceneObject.components.Any(c => Animator.FindMethod(c.GetType(), moment.method, moment.value != null) != null))
                yield return $"\"{animator.machine}\" calls \"{moment.method}\", which no component of {animator} has.";
        }
    }
}
