using System.Collections;

namespace Tumblebox.Engine;

static class Routines
{
    static List<Routine>? m_all;

    internal static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.m_isDestroyed || !owner.sceneObject.activeInHierarchy)
        {
            Log.Warning($"{owner} is not active and can't start a routine.");
            routine.Stop();
            return routine;
        }
        (owner.m_routines ??= []).Add(routine);
        routine.Advance();
        if (!routine.isDone)
            (m_all ??= []).Add(routine);
        return routine;
    }

    internal static void StopAll(Component owner)
    {
        while (owner.m_routines is { Count: > 0 } routines)
            routines[^1].Stop();
    }

    internal static void Run() => Run(atEndOfFrame: false);

    internal static void RunEndOfFrame() => Run(atEndOfFrame: true);

    static void Run(bool atEndOfFrame)
    {
        if (m_all == null)
            return;
        // Those that start meanwhile have run up to their first yield.
        var count = m_all.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = m_all[i];
            if (routine.isDone || ReferenceEquals(routine.m_waitsFor, Wait.endOfFrame) != atEndOfFrame || !App.GoesOn(routine.m_owner))
                continue;
            if (atEndOfFrame || IsReady(routine))
                routine.Advance();
        }
        m_all.RemoveAll(static r => r.isDone);
    }

    // One that an update has just started goes on in the next frame at the earliest, as all others do.
    static bool IsReady(Routine routine) => routine.m_waitsSince < Time.frame && routine.m_waitsFor switch
    {
        Wait wait => wait.isOver,
        IOperation operation => operation.isDone,
        Task task => HasEnded(task),
        _ => true,
    };

    static bool HasEnded(Task task)
    {
        // Without a window a run must not depend on how busy the machine is.
        if (Time.isVirtual)
            Task.WaitAny(task);
        return task.IsCompleted;
    }
}
