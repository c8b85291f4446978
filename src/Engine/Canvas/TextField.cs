/*
 * Edits text for the one field that has the keyboard and shows it through a Label and a
 * CaretGraphic. Its state is m_text with two indices, m_cursor and m_anchor: the selection lies
 * between them and is empty when they are equal. Update hands typed characters to Insert, then
 * ReadKeys turns keys into moves, deletions, clipboard work or leaving. What the player changes
 * goes through Insert, while code sets the text by SetSilently. Show has to follow a change of
 * text, indices or focus, since it brings label, selection and caret into line; the caret exists
 * only once Wake has run with a label.
 */
using System.Numerics;
using System.Text;

namespace Tumblebox.Engine;

/// <summary>
/// A line or a box to type into. Composed characters, the clipboard and the usual keys work; a text larger than the field
/// moves along with the caret. What is typed is shown letter by letter, never read as tags.
/// </summary>
[Order(-100)]
public sealed class TextField : Pressable, IPointerDrag
{
    const float FIRST_REPEAT = 0.4f;
    const float REPEAT = 0.035f;
    const float MARGIN = 6;

    static TextField? m_focused;

    static readonly Key[] REPEATED = [Key.BACKSPACE, Key.DELETE, Key.LEFT, Key.RIGHT, Key.UP, Key.DOWN];

    readonly List<Rect> m_selection = [];
    Label? m_label;
    Label? m_placeholder;
    CaretGraphic? m_caret;
    string m_text = "";
    /// <summary>
    /// Counted in UTF-16 units from 0 to m_text.Length, the end that moves; m_anchor stays put
    /// while Shift or the pointer selects, so it may lie on either side.
    /// </summary>
    int m_cursor;
    int m_anchor;
    /// <summary>
    /// The label's position before any scrolling, taken in Wake; Follow measures its shift from
    /// here, so it doesn't add up.
    /// </summary>
    Vector2 m_home;
    Key m_held;
    float m_untilRepeat;

    public event Action<string>? OnChanged;

    /// <summary>The player left the field or pressed Enter.</summary>
    public event Action<string>? OnEdited;

    /// <summary>The player pressed Enter.</summary>
    public event Action<string>? OnSubmitted;

    public Label? label
    {
        get => m_label;
        set
        {
            m_label = value;
            Show();
        }
    }

    public Label? placeholder
    {
        get => m_placeholder;
        set
        {
            m_placeholder = value;
            Show();
        }
    }

    /// <summary>In UTF-16 units; 0 for any.</summary>
    public int characterLimit { get; set; }
    public bool isMultiline { get; set; }

    /// <summary>Lines only break by themselves: Enter means that all is said.</summary>
    public bool endsOnEnter { get; set; }

    /// <summary>What is typed first replaces all, as one wants it of a number or a proposal.</summary>
    public bool selectsAll { get; set; }

    /// <summary>Escape is not for leaving the field but for the window around it.</summary>
    public bool passesEscape { get; set; }
    public bool isFocused => m_focused == this;

    public string text
    {
        get => m_text;
        set
        {
            if (m_text == value)
                return;
            SetSilently(value);
            Events.Raise(OnChanged, m_text);
        }
    }

    /// <summary>
    /// Neither Clean nor characterLimit is applied here; both belong to Insert.
    /// </summary>
    public void SetSilently(string value)
    {
        m_text = value ?? "";
        m_cursor = m_anchor = m_text.Length;
        Show();
    }

    public void Focus()
    {
        if (isFocused || !isUsable)
            return;
        // The other field must leave before m_focused changes: Leave returns at once for a field
        // that isn't focused, and its OnEdited would be lost.
        if (m_focused != null)
            m_focused.Leave();
        m_focused = this;
        (m_anchor, m_cursor) = (selectsAll ? 0 : m_text.Length, m_text.Length);
        Show();
    }

    public void Leave()
    {
        if (!isFocused)
            return;
        // Cleared before Show, which hides caret and selection by it, and before the event, so
        // that a handler finds the field already left.
        m_focused = null;
        m_anchor = m_cursor;
        Show();
        Events.Raise(OnEdited, m_text);
    }

    /// <summary>A press somewhere else takes the keyboard away.</summary>
    internal static void LeaveUnless(SceneObject? pressed)
    {
        // A press on something inside the field, such as its label, finds the same field among its
        // parents and keeps the focus.
        if (m_focused != null && (pressed == null || pressed.GetInParents<TextField>() != m_focused))
            m_focused.Leave();
    }

    protected internal override void Wake()
    {
        if (m_label == null)
            return;
        m_label.wraps = isMultiline;
        m_home = m_label.rectTransform.anchoredPosition;
        // As a child of the label the caret moves along when Follow shifts it. The anchors stretch
        // it over the label's whole rectangle, and the pivot puts its origin at the lower left,
        // from where caret places are measured.
        var holder = new SceneObject("Caret", m_label.transform, onCanvas: true);
        var rectangle = (RectTransform)holder.transform;
        rectangle.anchorMin = rectangle.pivot = rectangle.sizeDelta = Vector2.Zero;
        rectangle.anchorMax = Vector2.One;
        m_caret = holder.Add<CaretGraphic>();
        Show();
    }

    protected internal override void Disable()
    {
        base.Disable();
        // The focus is static and would otherwise stay with a field that is switched off.
        Leave();
    }

    protected internal override void Update()
    {
        base.Update();
        if (!isFocused)
            return;
        // Characters come before keys, so an Enter in the same frame submits them too.
        if (Input.typed.Length > 0)
            Insert(Input.typed);
        ReadKeys();
        // What is typed is no command to anybody else, what is held down together with Control is none to the text.
        for (var key = Key.BACKSPACE; key <= Key.Z; key++)
        {
            // Leans on the order of the Key values: those before A are consumed even with Control.
            // Of the letters, Control and Z is left to others, while Z alone is consumed.
            if (Input.IsPressed(key) && (!Input.IsDown(Key.CONTROL) || key is < Key.A or Key.A or Key.C or Key.V or Key.X))
                Input.Consume(key);
        }
    }

    public override void PointerDown(PointerEvent e)
    {
        base.PointerDown(e);
        var wasFocused = isFocused;
        Focus();
        if (!isFocused)
            return;
        // With selectsAll the first press keeps the selection that Focus made; only a later one
        // sets the caret. Drag then moves m_cursor alone, which selects from the pressed place.
        if (wasFocused || !selectsAll)
            m_cursor = m_anchor = FindPlace(e.position);
        Show();
    }

    void IPointerDrag.DragStart(PointerEvent e) { }
    void IPointerDrag.DragEnd(PointerEvent e) { }

    void IPointerDrag.Drag(PointerEvent e)
    {
        if (!isFocused)
            return;
        m_cursor = FindPlace(e.position);
        Show();
    }

    void ReadKeys()
    {
        if (Input.IsPressed(Key.ENTER))
        {
            Input.Consume(Key.ENTER);
            if (isMultiline && !endsOnEnter)
            {
                Insert("\n");
            }
            else
            {
                // Leaving first raises OnEdited before OnSubmitted, and lets a handler of the
                // latter call Focus again to go on typing.
                Leave();
                Events.Raise(OnSubmitted, m_text);
            }
            return;
        }
        if (Input.IsPressed(Key.ESCAPE) && !passesEscape)
        {
            Input.Consume(Key.ESCAPE);
            Leave();
            return;
        }
        if (Input.IsPressed(Key.TAB))
        {
            Input.Consume(Key.TAB);
            WalkOn(Input.IsDown(Key.SHIFT) ? -1 : 1);
            return;
        }
        if (Input.IsDown(Key.CONTROL))
            UseClipboard();
        var isSelecting = Input.IsDown(Key.SHIFT);
        if (Input.IsPressed(Key.HOME))
            Move(isMultiline ? LineStart(m_cursor) : 0, isSelecting);
        if (Input.IsPressed(Key.END))
            Move(isMultiline ? LineEnd(m_cursor) : m_text.Length, isSelecting);
        foreach (var key in REPEATED)
        {
            if (IsStruck(key))
                Strike(key, isSelecting);
        }
    }

    /// <summary>To the next field of the same view, round from the last one to the first; what it holds is replaced by what is typed.</summary>
    void WalkOn(int step)
    {
        var canvas = GetInParents<Canvas>();
        if (canvas == null)
            return;
        var fields = canvas.GetAllInChildren<TextField>().FindAll(static field => field.isUsable);
        if (fields.Count < 2)
            return;
        // Adding the count keeps the remainder from going negative: of three fields, a step of -1
        // from index 0 gives (0 - 1 + 3) % 3 = 2.
        var next = fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count];
        next.Focus();
        // Focus puts the anchor at the end unless selectsAll is set, so the whole text is selected
        // here and shown once more.
        next.m_anchor = 0;
        next.Show();
        var scroll = next.GetInParents<ScrollView>();
        if (scroll != null)
            scroll.Reveal(next.rectTransform);
    }

    /// <summary>Pressed just now, or held for long enough to count again.</summary>
    bool IsStruck(Key key)
    {
        if (Input.IsPressed(key))
        {
            (m_held, m_untilRepeat) = (key, FIRST_REPEAT);
            return true;
        }
        // Only the key pressed last repeats; pressing another one takes m_held over.
        if (m_held != key || !Input.IsDown(key))
            return false;
        m_untilRepeat -= Time.unscaledDelta;
        if (m_untilRepeat > 0)
            return false;
        // Added rather than set, so that the overshoot counts towards the next repeat: at -0.011
        // the wait becomes 0.024. A key still strikes once a frame at the most.
        m_untilRepeat += REPEAT;
        return true;
    }

    void Strike(Key key, bool isSelecting)
    {
        switch (key)
        {
            case Key.LEFT:
                // Without Shift a selection only collapses to its near end: from 2 to 5, Left goes
                // to 2 and Right to 5.
                Move(m_cursor != m_anchor && !isSelecting ? Math.Min(m_cursor, m_anchor) : Previous(m_cursor), isSelecting);
                break;
            case Key.RIGHT:
                Move(m_cursor != m_anchor && !isSelecting ? Math.Max(m_cursor, m_anchor) : Next(m_cursor), isSelecting);
                break;
            case Key.UP or Key.DOWN when isMultiline && m_label != null:
                var place = m_label.FindCaret(m_cursor);
                // TextBlock makes a caret 1.15 font sizes high, so the step is 1.265, a little
                // over the line height of 1.2, and ends in the neighbouring line. Beyond the first
                // or last line the nearest place is still in that line.
                var step = new Vector2(0, place.height * (key == Key.UP ? 1.1f : -1.1f));
                Move(m_label.FindSource(place.center + step), isSelecting);
                break;
            case Key.BACKSPACE:
                Delete(Previous(m_cursor));
                break;
            case Key.DELETE:
                Delete(Next(m_cursor));
                break;
        }
    }

    void UseClipboard()
    {
        var (from, to) = (Math.Min(m_cursor, m_anchor), Math.Max(m_cursor, m_anchor));
        if (Input.IsPressed(Key.A))
        {
            (m_anchor, m_cursor) = (0, m_text.Length);
            Show();
        }
        // Without a selection the clipboard keeps what it has, and the cut below changes nothing.
        if ((Input.IsPressed(Key.C) || Input.IsPressed(Key.X)) && to > from)
            Input.clipboard = m_text[from..to];
        if (Input.IsPressed(Key.X))
            Insert("");
        if (Input.IsPressed(Key.V))
            Insert(Input.clipboard);
    }

    void Move(int place, bool isSelecting)
    {
        m_cursor = place;
        if (!isSelecting)
            m_anchor = place;
        Show();
    }

    /// <summary>Takes out the selection, or what lies between the caret and a place.</summary>
    void Delete(int until)
    {
        // The range to delete is made a selection for Insert to replace with nothing. At either
        // end of the text it is empty, and Insert returns without an event.
        if (m_cursor == m_anchor)
            m_anchor = until;
        Insert("");
    }

    /// <summary>Puts a text in place of the selection, as far as there is room.</summary>
    void Insert(string addition)
    {
        addition = Clean(addition);
        var (from, to) = (Math.Min(m_cursor, m_anchor), Math.Max(m_cursor, m_anchor));
        // What is selected makes room, as it goes away: with a limit of 10, 9 units of text and 2
        // of them selected, 10 - (9 - 2) = 3 may come in.
        var room = characterLimit > 0 ? Math.Max(0, characterLimit - (m_text.Length - (to - from))) : int.MaxValue;
        if (addition.Length > room)
        {
            // Half a character is none.
            if (room > 0 && char.IsHighSurrogate(addition[room - 1]))
                room--;
            addition = addition[..room];
        }
        if (from == to && addition.Length == 0)
            return;
        m_text = m_text[..from] + addition + m_text[to..];
        m_cursor = m_anchor = from + addition.Length;
        Show();
        Events.Raise(OnChanged, m_text);
    }

    /// <summary>
    /// Control characters go, but a tab, or a line break where none is allowed, becomes a space. As
    /// '\r' is dropped, "\r\n" counts as one break.
    /// </summary>
    string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (var c in text)
        {
            if (c == '\n' && isMultiline && !endsOnEnter || !char.IsControl(c))
                clean.Append(c);
            else if (c is '\n' or '\t')
                clean.Append(' ');
        }
        return clean.ToString();
    }

    void Show()
    {
        if (m_placeholder != null)
            m_placeholder.enabled = m_text.Length == 0;
        if (m_label == null)
            return;
        // The label's places are used as indices into m_text, so escaping must keep the length.
        // The text is set first because selection and caret are looked up in it.
        m_label.text = Label.Escape(m_text);
        if (m_caret == null)
            return;
        m_selection.Clear();
        if (isFocused)
            m_label.FindSelection(Math.Min(m_cursor, m_anchor), Math.Max(m_cursor, m_anchor), m_selection);
        // Without focus the text moves back to show its beginning.
        Follow(m_label, isFocused ? m_cursor : 0);
        m_caret.Show(isFocused, m_label.FindCaret(m_cursor), m_selection, m_label.color);
    }

    /// <summary>Moves a text that has no room so that a place in it is in sight.</summary>
    void Follow(Label label, int place)
    {
        var rectangle = label.rectTransform;
        var room = rectangle.size;
        var moved = rectangle.anchoredPosition - m_home;
        var caret = label.FindCaret(place);
        if (isMultiline)
        {
            var (top, bottom) = (label.FindCaret(0).yMax, label.FindCaret(m_text.Length).y);
            // The limits keep the text's ends from coming further than MARGIN into the room: 100
            // high, with a top of 98 and a bottom of -42, allows -4 to 48. They can't cross, as
            // this runs only when the text is higher than the room.
            moved.Y = top - bottom <= room.Y ? 0 : Math.Clamp(Keep(moved.Y, caret.y, caret.yMax, room.Y), room.Y - MARGIN - top, MARGIN - bottom);
        }
        else
        {
            moved.X = label.preferredWidth <= room.X ? 0 : Keep(moved.X, caret.x, caret.x, room.X);
        }
        rectangle.anchoredPosition = m_home + moved;

        // Moves no further than needed: in a room of 200, a caret at 250 gives 200 - 6 - 250 =
        // -56, and going back to 100 leaves that as it is, since 44 is in sight.
        static float Keep(float moved, float from, float to, float room) =>
            to + moved > room - MARGIN ? room - MARGIN - to : from + moved < MARGIN ? MARGIN - from : moved;
    }

    int FindPlace(Vector2 screenPoint)
    {
        if (m_label == null || !m_label.rectTransform.TryToLocal(screenPoint, out var point))
            return m_text.Length;
        // Subtracting the rectangle's corner gives a point from its lower left, as the letters'
        // places are.
        return m_label.FindSource(point - m_label.rectTransform.rect.position);
    }

    /// <summary>
    /// Steps over a surrogate pair as a whole, here and in Next, so that the caret never splits
    /// one: in a text of a letter and a pair, 3 goes back to 1.
    /// </summary>
    int Previous(int place) => place <= 0 ? 0 : place - (place > 1 && char.IsSurrogatePair(m_text, place - 2) ? 2 : 1);
    int Next(int place) => place >= m_text.Length ? m_text.Length : place + (place + 1 < m_text.Length && char.IsSurrogatePair(m_text, place) ? 2 : 1);
    /// <summary>
    /// Lines are those between '\n', not the wrapped ones. The search starts before the place, as a
    /// break right at it ends this line: in "ab\ncd", 2 gives 0 and 4 gives 3.
    /// </summary>
    int LineStart(int place) => place == 0 ? 0 : m_text.LastIndexOf('\n', place - 1) + 1;

    int LineEnd(int place)
    {
        var end = m_text.IndexOf('\n', place);
        return end < 0 ? m_text.Length : end;
    }
}
