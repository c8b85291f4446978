/*
 * Checks when hooks, routines, posted calls, poses and scenes take effect in a headless game.
 * Probes write each hook they receive into one shared list, and the tests step the host and
 * compare the list's exact order. Taking the calls empties the list, so each comparison covers
 * what happened since the last one. Starting a host resets the static state of the game, which is
 * why each test starts its own.
 */
using System.Collections;

namespace Tumblebox.Tests;

public class LifecycleTests
{
    readonly HeadlessHost m_host = new();
    readonly List<string> m_calls = [];

    public LifecycleTests() => m_host.Start();

    sealed class Probe : Component
    {
        public List<string> calls = [];
        public Action? onDestroyed;
        /// <summary>
        /// Lets a test run code inside the frame's update, where starting a routine differs from
        /// starting it between frames.
        /// </summary>
        public Action<Probe>? onUpdate;
        protected internal override void Wake() => calls.Add($"wake {name}");
        protected internal override void Enable() => calls.Add($"enable {name}");
        protected internal override void Start() => calls.Add($"start {name}");
        protected internal override void Update()
        {
            calls.Add($"update {name}");
            onUpdate?.Invoke(this);
        }

        protected internal override void Disable() => calls.Add($"disable {name}");
        protected internal override void Destroyed()
        {
            calls.Add($"destroyed {name}");
            onDestroyed?.Invoke();
        }
    }

    /// <summary>
    /// A lower number updates earlier; Probe has no such attribute and comes after it.
    /// </summary>
    [Order(-1)]
    sealed class EarlyProbe : Component
    {
        public List<string> calls = [];
        protected internal override void Update() => calls.Add("early");
    }

    Probe MakeProbe(string name, Transform? parent = null, bool active = true)
    {
        var made = new SceneObject(name, parent, active: active);
        // The list is set before the component is added, because wake and enable run within
        // AddComponent and would otherwise be written to the probe's own list.
        var probe = new Probe { calls = m_calls };
        made.AddComponent(probe);
        return probe;
    }

    string TakeCalls()
    {
        var calls = string.Join(", ", m_calls);
        m_calls.Clear();
        return calls;
    }

    /// <summary>
    /// Wake and enable run inside SetActive, start and update in the next step. Nothing runs in the
    /// step while the probe is disabled, and enabling it again does not wake it twice.
    /// </summary>
    [Fact]
    public void HooksRunWithinTheCallAndFromTheNextFrame()
    {
        var probe = MakeProbe("a", active: false);
        Assert.Equal("", TakeCalls());
        probe.sceneObject.SetActive(true);
        Assert.Equal("wake a, enable a", TakeCalls());
        m_host.Step();
        Assert.Equal("start a, update a", TakeCalls());
        probe.enabled = false;
        m_host.Step();
        probe.enabled = true;
        Assert.Equal("disable a, enable a", TakeCalls());
    }

    [Fact]
    public void OrderComesBeforeActivation()
    {
        MakeProbe("a");
        new SceneObject("b").AddComponent(new EarlyProbe { calls = m_calls });
        // The first step also brings the start call, so its calls are dropped before the order is
        // compared.
        m_host.Step();
        m_calls.Clear();
        m_host.Step();
        Assert.Equal("early, update a", TakeCalls());
    }

    [Fact]
    public void DestroyedIsNullAtOnceAndGoneAtTheFramesEnd()
    {
        var parent = MakeProbe("parent");
        var child = MakeProbe("child", parent.transform);
        var saved = MakeProbe("saved", parent.transform);
        m_host.Step();
        m_calls.Clear();
        parent.sceneObject.Destroy();
        // The second call adds nothing: each disable is listed once.
        parent.sceneObject.Destroy();
        // The comparison with null is true although the reference still points to the object,
        // whose name can be read below. The child does not compare as null until the frame ends.
        Assert.True(parent == null && parent!.sceneObject == null && parent.transform == null);
        Assert.False(child == null);
        Assert.Equal("disable parent, disable child, disable saved", TakeCalls());
        Assert.Equal("parent", parent!.name);
        // Leaving the parent before the frame ends rescues this object, which is enabled again,
        // while the child is destroyed ahead of its parent.
        saved.transform.SetParent(null);
        m_host.Step();
        Assert.Equal("enable saved, update saved, destroyed child, destroyed parent", TakeCalls());
        Assert.True(child == null && saved != null);
        m_host.Step();
        Assert.Equal("update saved", TakeCalls());
    }

    [Fact]
    public void AFaultInOneHookStopsNobodyElse()
    {
        var first = MakeProbe("first");
        var second = MakeProbe("second");
        first.onDestroyed = () =>
        {
            // Destroying the object from within its own hook must not run the hook again, as a
            // second run would add another error.
            first.sceneObject.DestroyNow();
            throw new InvalidOperationException("broken");
        };
        first.sceneObject.Destroy();
        second.sceneObject.Destroy();
        m_host.Step();
        Assert.Contains("destroyed second", m_calls);
        Assert.Contains("broken", Assert.Single(m_host.errors));
    }

    [Fact]
    public void RoutinesWaitNestAndDieWithTheirObject()
    {
        var probe = MakeProbe("a");
        // A routine runs up to its first yield inside StartRoutine, so "begun" is there before any
        // frame.
        probe.StartRoutine(Outer());
        Assert.Equal("wake a, enable a, begun", TakeCalls());
        // With scale 0 the wait does not advance, however long the host runs. Afterwards 0.6
        // seconds cover the wait of 0.5 and the frame that the inner routine takes.
        Time.scale = 0;
        m_host.RunSeconds(1);
        Assert.DoesNotContain("waited", m_calls);
        Time.scale = 1;
        m_host.RunSeconds(0.6);
        Assert.Contains("waited", m_calls);
        Assert.True(m_calls.IndexOf("inner") < m_calls.IndexOf("outer"));
        var endless = probe.StartRoutine(Endless());
        probe.sceneObject.SetActive(false);
        Assert.True(endless.isDone);

        IEnumerator Outer()
        {
            m_calls.Add("begun");
            yield return Wait.Seconds(0.5f);
            m_calls.Add("waited");
            yield return Inner();
            m_calls.Add("outer");
        }

        IEnumerator Inner()
        {
            yield return null;
            m_calls.Add("inner");
        }

        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public void ARoutineGoesOnInTheNextFrameWhereverItBegan()
    {
        var probe = MakeProbe("a");
        var frames = new List<int>();
        probe.onUpdate = p =>
        {
            // Clears itself first, so that later frames do not start further routines.
            p.onUpdate = null;
            p.StartRoutine(Count());
        };
        m_host.RunFrames(4);
        // Begun in the update of frame 1, it resumes at the end of that same frame. Null leads to
        // frame 2, and a wait of 0 seconds still takes until frame 3.
        Assert.Equal([1, 1, 2, 3], frames);

        IEnumerator Count()
        {
            frames.Add(Time.frame);
            yield return Wait.endOfFrame;
            frames.Add(Time.frame);
            yield return null;
            frames.Add(Time.frame);
            yield return Wait.Seconds(0);
            frames.Add(Time.frame);
        }
    }

    [Fact]
    public void TheGameStandsStillBehindAForeground()
    {
        var game = MakeProbe("game");
        game.StartRoutine(WaitTwice());
        var front = new SceneObject("front");
        MakeProbe("advertisement", front.transform);
        m_host.Step();
        m_calls.Clear();
        // From here objects outside the front get no updates, and their routines and the game's
        // clock stand still.
        App.foreground = front;
        var now = Time.now;
        m_host.RunFrames(2);
        Assert.Equal("update advertisement, update advertisement", TakeCalls());
        Assert.Equal(now, Time.now);
        front.Destroy();
        m_host.RunFrames(2);
        // The routine has one wait left, so it goes on in the first frame after the front is
        // destroyed. The advertisement's destroyed hook follows at that frame's end.
        Assert.Equal("disable advertisement, update game, waited, destroyed advertisement, update game", TakeCalls());

        IEnumerator WaitTwice()
        {
            yield return null;
            yield return null;
            m_calls.Add("waited");
        }
    }

    [Fact]
    public async Task OtherThreadsPostToTheGames()
    {
        var probe = MakeProbe("a");
        SynchronizationContext? game = null;
        // Taken during an update, where the game's own context is current, not the test's.
        probe.onUpdate = _ => game = SynchronizationContext.Current;
        m_host.Step();
        await Task.Run(() =>
        {
            // The throwing post comes first, to show that its error is recorded and the next post
            // still runs.
            game!.Post(_ => throw new InvalidOperationException("broken"), null);
            game.Post(_ => m_calls.Add("posted"), null);
        });
        Assert.DoesNotContain("posted", m_calls);
        m_host.Step();
        Assert.Contains("posted", m_calls);
        Assert.Contains("broken", Assert.Single(m_host.errors));
    }

    [Fact]
    public void PosesFollowTheirParents()
    {
        var parent = new SceneObject("parent").transform;
        var child = new SceneObject("child", parent).transform;
        parent.localPosition = new(1, 2, 3);
        parent.localScale = new(2, 2, 2);
        parent.localEulerAngles = new(0, 90, 0);
        child.localPosition = new(0, 0, 1);
        // Scaled by 2 and turned by 90 degrees, the child's step of 1 along z becomes 2 along x: 1
        // + 2 = 3.
        AssertNear(new(3, 2, 3), child.position);
        // Letting go keeps the place in the world, so the parent's scale of 2 moves into the
        // child's own.
        child.SetParent(null);
        AssertNear(new(3, 2, 3), child.position);
        AssertNear(new(2, 2, 2), child.localScale);
        child.SetParent(parent);
        parent.position = default;
        AssertNear(new(2, 0, 0), child.position);
        AssertNear(new(0, 0, 1), child.localPosition);
        child.localScale = new(-1, 1, 1);
        Assert.True(child.scale.X < 0);
        // The child already hangs under this parent, so the call would close a circle.
        Assert.Throws<ArgumentException>(() => parent.SetParent(child));
    }

    [Fact]
    public void SomeObjectsOutliveTheirScene()
    {
        var lasting = MakeProbe("lasting");
        lasting.sceneObject.survivesScenes = true;
        var passing = MakeProbe("passing");
        var old = Scene.active;
        old.Unload();
        m_host.Step();
        Assert.True(passing == null && lasting != null);
        // The lasting object has moved to another scene, and the last check shows it was not
        // disabled on the way.
        Assert.NotSame(old, lasting!.sceneObject.scene);
        Assert.Same(lasting, Scene.Find<Probe>());
        Assert.DoesNotContain("disable lasting", m_calls);
    }

    [Fact]
    public void ASecondGameFindsEverythingAsNew()
    {
        // Leaves a changed scale, an object and a frame count behind, which the next start must
        // clear.
        Time.scale = 0;
        MakeProbe("left over");
        m_host.RunFrames(5);
        var other = new HeadlessHost();
        other.Start();
        Assert.Equal(1, Time.scale);
        Assert.Equal(0, Time.frame);
        Assert.Null(Scene.Find<Probe>(inactive: true));
        // Both games draw in the same order, so equal results mean that each start sets the random
        // numbers back to the same point.
        var draws = (Rng.value, Rng.Range(0, 100));
        new HeadlessHost().Start();
        Assert.Equal(draws, (Rng.value, Rng.Range(0, 100)));
    }

    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.001f, $"{expected} expected, {actual} found");
}
