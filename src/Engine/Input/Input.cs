using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// What the player did since the last frame. A press and a release are told even when both fell between two frames.
/// Asking takes nothing away; whoever acts on a key consumes it, so that one stroke doesn't close two popups.
/// </summary>
public static class Input
{
    /// <summary>Presses and releases that wait for a frame of their own.</summary>
    const int MOST_WAITING = 6;

    static HashSet<Key>? m_down;
    static HashSet<Key>? m_pressed;
    static HashSet<Key>? m_released;
    static HashSet<Key>? m_consumed;
    static Queue<(Vector2 point, bool isDown)>? m_touches;
    static int m_waitingChanges;
    static bool m_isLastDown;
    static bool m_isTouching;
    static bool m_wasTouching;

    /// <summary>Fingers on the screen; the mouse is one.</summary>
    public static int touchCount => m_isTouching ? 1 : 0;

    /// <summary>Where the finger is, or last was, in screen units from the lower left corner.</summary>
    public static Vector2 touchPosition { get; private set; }

    public static bool isTouchBegun => m_isTouching && !m_wasTouching;
    public static bool isTouchEnded => !m_isTouching && m_wasTouching;

    /// <summary>Turns of the mouse wheel in this frame, away from the player being positive.</summary>
    public static float wheel { get; internal set; }

    /// <summary>What was typed in this frame, composed characters included.</summary>
    public static string typed => m_typed ?? "";
    static string? m_typed;

    public static string clipboard
    {
        get => Host.current.clipboard;
        set => Host.current.clipboard = value;
    }

    /// <summary>For whoever draws something else in the place of the mouse's arrow.</summary>
    public static bool isPointerHidden
    {
        get => Host.current.isPointerHidden;
        set => Host.current.isPointerHidden = value;
    }

    /// <summary>The player does something at this moment.</summary>
    internal static bool hasNews => m_isTouching || m_wasTouching || wheel != 0 || m_pressed is { Count: > 0 } || m_released is { Count: > 0 } || typed.Length > 0;

    public static bool IsDown(Key key) => m_down?.Contains(key) ?? false;
    public static bool IsPressed(Key key) => m_pressed?.Contains(key) ?? false;
    public static bool IsReleased(Key key) => m_released?.Contains(key) ?? false;

    /// <summary>The key was acted on: neither this press nor its release is told to anybody else.</summary>
    public static void Consume(Key key)
    {
        m_pressed?.Remove(key);
        m_released?.Remove(key);
        if (IsDown(key))
            (m_consumed ??= []).Add(key);
    }

    internal static void BeginFrame()
    {
        m_pressed?.Clear();
        m_released?.Clear();
        m_typed = null;
        wheel = 0;
        m_wasTouching = m_isTouching;
        // A tap between two frames must still be seen as down for one of them: one change of state a frame.
        while (m_touches is { Count: > 0 })
        {
            var (point, isDown) = m_touches.Peek();
            touchPosition = point;
            m_touches.Dequeue();
            if (isDown == m_isTouching)
                continue;
            m_isTouching = isDown;
            m_waitingChanges--;
            break;
        }
    }

    /// <summary>Told before the frame begins; a touch that comes after a change waits its turn.</summary>
    internal static void SetTouch(Vector2 point, bool isDown)
    {
        // Whoever taps faster than frames come doesn't want to watch all of it for seconds: a press waits outside until there is room.
        if (isDown && !m_isLastDown && m_waitingChanges >= MOST_WAITING)
            isDown = false;
        if (isDown != m_isLastDown)
            m_waitingChanges++;
        m_isLastDown = isDown;
        (m_touches ??= new()).Enqueue((point, isDown));
    }

    internal static void SetKey(Key key, bool isDown)
    {
        if (isDown)
        {
            if ((m_down ??= []).Add(key))
                (m_pressed ??= []).Add(key);
        }
        else if (m_down?.Remove(key) ?? false)
        {
            if (!(m_consumed?.Remove(key) ?? false))
                (m_released ??= []).Add(key);
        }
    }

    internal static void AddTyped(string text) => m_typed += text;
}
