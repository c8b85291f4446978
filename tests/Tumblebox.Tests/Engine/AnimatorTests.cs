/*
 * Tests how an animator plays the states of a machine, moves objects and calls methods on the
 * components beside it. The constructor writes the machine Chest as XML, Create builds a prefab
 * around it with a Listener and a Lid, and the host runs frames of 0.1 seconds. Most expectations
 * are therefore sums of frames, state lengths and the Lid's resting pose: position 10, 20 and
 * scale 2.
 */
namespace Tumblebox.Tests;

/// <summary>Hears of the moments in a clip.</summary>
public sealed class Listener : Component
{
    public readonly List<string> heard = [];
    public Action? onTrigger;

    public void TriggerInt(int x) => heard.Add($"int {x}");
    public void PlaySound(string id) => heard.Add(id);

    /// <summary>
    /// Is private and gets called all the same: the animator finds methods that aren't public, too.
    /// </summary>
    void Trigger()
    {
        heard.Add("plain");
        onTrigger?.Invoke();
    }
}

public sealed class AnimatorTests : IDisposable
{
    readonly HeadlessHost m_host = new() { frameTime = 0.1 };
    readonly TestFolders m_folders;
    int m_created;

    public AnimatorTests()
    {
        m_host.Start();
        m_folders = new();
        m_folders.WriteAsset("Animations/Motions.xml", "<Motions><Pop><Scale keys='0 0; 1 1 linear'/></Pop></Motions>");
        // Idle stands first, so animators begin with it. In lasts 0.4 seconds and leads to Idle;
        // its Call has no time and comes at the end. Open has a clip name of its own and nothing
        // that follows it. Times in keys and calls are fractions of the length, so 0.5 in Open is
        // 0.25 seconds.
        m_folders.WriteAsset("Animations/Chest.xml", """
            <Machine>
              <State name="Idle" length="1" loops="true"><Call at="0.5" method="TriggerInt" value="7"/></State>
              <State name="In" next="Idle"><Pop on="Lid" length="0.4"/><Call method="Trigger"/></State>
              <State name="Open" clip="Chest_open" trigger="open" length="0.5">
                <Position on="Lid" keys="0 0 0; 1 0 100 linear"/>
                <Opacity keys="0 1; 1 0 linear"/>
                <Call at="0" method="PlaySound" value="creak"/>
                <Call at="0.5" method="Trigger"/>
              </State>
            </Machine>
            """);
    }

    public void Dispose() => m_folders.Dispose();

    (Animator animator, Listener listener, RectTransform lid) Create(string attributes = "", bool active = true, string machine = "Chest")
    {
        // A new path for each call lets one test make several prefabs with different attributes.
        var path = $"Prefabs/Chest{m_created++}";
        m_folders.WriteAsset(path + ".xml", $"<Animator machine='{machine}' {attributes}><Listener/><Object name='Lid' position='10 20' scale='2'/></Animator>");
        var canvas = new SceneObject("Canvas", onCanvas: true);
        var made = Resources.Load<Template>(path)!.Create(canvas.transform, active);
        return (made.Get<Animator>()!, made.Get<Listener>()!, (RectTransform)made.FindChild("Lid")!.transform);
    }

    [Fact]
    public void PlayShowsThePoseAtOnceAndLeadsOnByItself()
    {
        var (animator, listener, lid) = Create();
        Assert.Equal("Idle", animator.state);
        animator.speed = 0;
        animator.Play("In", 0.5f);
        // Keys multiply the resting scale: halfway through Pop the factor is 0.5, and 2 × 0.5 = 1.
        // No frame has run yet, so Play itself must have set the pose.
        Assert.Equal(("In", 0.5f, 1), (animator.state, animator.time, lid.localScale.X));
        m_host.RunFrames(5);
        Assert.Equal(0.5f, animator.time);
        Assert.Empty(listener.heard);
        animator.speed = 1;
        m_host.RunFrames(3);
        Assert.Equal(("Idle", 2), (animator.state, lid.localScale.X));
        // Half of In's 0.4 seconds was left. Three frames are 0.3 seconds, so 0.1 is carried over
        // into Idle, which is one second long.
        Assert.Equal(0.1f, animator.time, 0.001f);
        Assert.Equal(["plain"], listener.heard);
        // Length asks for the name of a clip, not of a state: Open's clip is Chest_open, and an
        // unknown name gives 0.
        Assert.Equal((0.4f, 0.5f, 0), (animator.Length("In"), animator.Length("Chest_open"), animator.Length("Open")));
    }

    /// <summary>A window that a routine opens is set up when it is switched on already. It would be seen whole for one picture, and come up only then.</summary>
    [Fact]
    public void TheFirstPictureIsTheStatesBeginningWhoeverOpensIt()
    {
        var (animator, listener, lid) = Create();
        listener.StartRoutine(Open());
        m_host.RunFrames(1);
        // The routine spoils the scale after Play, so the animator has to write the pose again
        // later in the same frame, and without moving on. Had it added the 0.1 seconds, a quarter
        // of In, the scale would be 0.5.
        Assert.Equal(("In", 0), (animator.state, lid.localScale.X));

        System.Collections.IEnumerator Open()
        {
            yield return null;
            animator.Play("In");
            lid.localScale = Vector3.One;
        }
    }

    [Fact]
    public void TimeRunsOnPastTheEndAndMomentsComeOnce()
    {
        var (animator, listener, lid) = Create();
        animator.Trigger("open");
        m_host.RunFrames(11);
        Assert.Equal("Open", animator.state);
        // Eleven frames are 1.1 seconds, or 2.2 times the length of 0.5. The lower bound leaves
        // room for a first frame that only takes the trigger.
        Assert.InRange(animator.time, 2, 2.3f);
        Assert.Equal(["creak", "plain"], listener.heard);
        // Position keys are added to the resting place, 20 + 100, and the last key holds once the
        // end is passed.
        Assert.Equal(new(10, 120), lid.anchoredPosition);
        Assert.Equal(0, animator.Get<CanvasGroup>()!.alpha);

        // Whatever another state moved rests again.
        animator.Play("Idle");
        // Idle moves neither of them, so they can only be back because leaving Open restores them.
        Assert.Equal((new(10, 20), 1), (lid.anchoredPosition, animator.Get<CanvasGroup>()!.alpha));
        listener.heard.Clear();
        m_host.RunSeconds(3.2);
        // Idle lasts a second and calls at its middle: at 0.5, 1.5 and 2.5 seconds. The next call
        // would come at 3.5, after the 3.2 seconds run here.
        Assert.Equal(["int 7", "int 7", "int 7"], listener.heard);
    }

    [Fact]
    public void BeginsAnewWheneverItsObjectIsSwitchedOn()
    {
        var (animator, _, lid) = Create(active: false);
        // A state chosen while the object is still off survives the first switching on. Switching
        // the component off and on keeps it as well; only switching the object off and on again
        // leads back to Idle.
        animator.Play("Open", 1);
        Assert.Equal("Open", animator.state);
        animator.sceneObject.SetActive(true);
        Assert.Equal(("Open", 120), (animator.state, lid.anchoredPosition.Y));
        animator.enabled = false;
        animator.enabled = true;
        Assert.Equal("Open", animator.state);
        animator.sceneObject.SetActive(false);
        animator.sceneObject.SetActive(true);
        Assert.Equal(("Idle", 20), (animator.state, lid.anchoredPosition.Y));

        // Also when the component was off meanwhile.
        animator.Play("Open");
        animator.enabled = false;
        animator.sceneObject.SetActive(false);
        animator.sceneObject.SetActive(true);
        animator.enabled = true;
        Assert.Equal("Idle", animator.state);
    }

    [Fact]
    public void ATriggerWaitsForTheStateThatHasToComeBefore()
    {
        m_folders.WriteAsset("Animations/Boat.xml", """
            <Machine>
              <State name="Sail" length="1"/>
              <State name="Land" like="Sail" length="0.5"/>
              <State name="Rest" trigger="rest" after="Land" length="1"/>
            </Machine>
            """);
        var animator = Create(machine: "Boat").animator;
        animator.Trigger("rest");
        animator.Play("Land");
        m_host.RunFrames(3);
        // The trigger was given during Sail and is kept, but Rest may only follow Land. After 0.3
        // seconds Land, which lasts 0.5, is still running; after 0.8 it is over and the trigger is
        // used.
        Assert.Equal("Land", animator.state);
        m_host.RunFrames(5);
        Assert.Equal("Rest", animator.state);
    }

    [Fact]
    public void TwoThatMoveTheSameAreReported()
    {
        // Both machines are the same, but the inner one looks for a Lid beneath the Lid and finds
        // none, so no value is moved by both.
        m_folders.WriteAsset("Prefabs/Rivals.xml", "<Animator machine='Chest'><Object name='Lid'><Animator machine='Chest'/></Object></Animator>");
        Resources.Load<Template>("Prefabs/Rivals")!.Create();
        Assert.Empty(m_host.errors);
        // Without "on", the keys move the animator's own object. For the inner animator that is
        // the very Lid whose position Chest moves.
        m_folders.WriteAsset("Animations/Lid.xml", "<Machine><State name='In' length='1'><Position keys='0 0 0; 1 0 9'/></State></Machine>");
        m_folders.WriteAsset("Prefabs/RivalLids.xml", "<Animator machine='Chest'><Object name='Lid'><Animator machine='Lid'/></Object></Animator>");
        Resources.Load<Template>("Prefabs/RivalLids")!.Create();
        Assert.Contains("both move POSITION of \"Lid\"", Assert.Single(m_host.errors));
    }

    [Fact]
    public void AMomentMaySwitchTheStateOrDestroyTheObject()
    {
        var (animator, listener, _) = Create();
        // Runs in the midst of the animator's own update, which has to bear a change of state
        // there and, further down, the loss of its object.
        listener.onTrigger = () => animator.Play("Open");
        animator.Play("In");
        m_host.RunFrames(5);
        Assert.Equal("Open", animator.state);
        listener.onTrigger = () => animator.sceneObject.Destroy();
        m_host.RunFrames(10);
        // The variable still holds the component. This is true because the engine's comparison
        // takes a destroyed one for null, so Assert.Null wouldn't do.
        Assert.True(animator == null);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void OnlyUnscaledOnesRunWhileTimeStandsStill()
    {
        var still = Create().animator;
        var running = Create("unscaled='true'").animator;
        Time.scale = 0;
        m_host.RunFrames(5);
        Assert.Equal(0, still.time);
        // Five frames of 0.1 seconds are half of Idle; a frame more or less is allowed.
        Assert.InRange(running.time, 0.4f, 0.6f);
    }

    [Fact]
    public void WhoeverElseMovesAnObjectSaysWhereItRests()
    {
        var (animator, _, lid) = Create();
        lid.anchoredPosition = new(500, 500);
        animator.Play("Open", 1);
        // Idle doesn't move the Lid, so the place set from outside becomes its new resting place,
        // and Open adds its 100 to that.
        Assert.Equal(new(500, 600), lid.anchoredPosition);
        animator.Rebind();
        Assert.Equal((new(500, 500), "Idle"), (lid.anchoredPosition, animator.state));
    }

    [Fact]
    public void AMachineTakesOverAnothersStatesWithClipsOfItsOwn()
    {
        // Open only gets another clip name and keeps Chest's keys. In gets new content: its Pop
        // has no "on" and so scales the whole object over 2 seconds, while the Lid keeps its scale
        // of 2.
        m_folders.WriteAsset("Animations/Gift.xml", """
            <Machine is="Chest">
              <State name="Open" clip="Gift_open"/>
              <State name="In"><Pop length="2"/></State>
            </Machine>
            """);
        var (animator, _, lid) = Create(machine: "Gift");
        animator.Play("Open", 1);
        Assert.Equal(120, lid.anchoredPosition.Y);
        Assert.Equal(["Idle", "In", "Gift_open"], animator.clips);
        animator.Play("In");
        Assert.Equal((2, Vector3.Zero, 2), (animator.stateLength, animator.transform.localScale, lid.localScale.X));
        m_host.RunFrames(21);
        Assert.Equal("Idle", animator.state);
    }

    [Fact]
    public void NamesAllFaultsOfAMachineAtOnce()
    {
        m_folders.WriteAsset("Animations/Bad.xml", """
            <Machine>
              <State name="A" next="Nowhere" lenght="1"/>
              <State name="B"><Jiggle length="1"/><Pop/></State>
              <State name="C" length="1"><Scale keys="0 one"/><Value property="Plate.color" keys="0 1"/><Call at="soon"/></State>
            </Machine>
            """);
        var faults = Resources.Load<AnimationMachine>("Animations/Bad")!.faults;
        Assert.Equal([1, 2, 3, 4, 4, 4, 4], faults.Select(f => int.Parse(f.Split('(', ')')[1])).Order());
    }

    [Fact]
    public void RunsWithoutAllocating()
    {
        var (animator, _, _) = Create();
        animator.Play("In");
        m_host.RunFrames(2);
        animator.Play("Open");
        m_host.frameTime = 0.001;
        // These frames let the creak at the beginning pass before counting starts. They take 0.05
        // seconds, and 100 updates of 0.001 more reach 0.15, short of the Trigger at 0.25, where
        // the listener would add to its list.
        m_host.RunFrames(50);
        Assert.Equal(0, Memory.CountTaken(static () =>
        {
            for (var i = 0; i < 100; i++)
                Animators.Update();
        }));
    }
}
