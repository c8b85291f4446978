namespace Tumblebox;

/// <summary>The dimmed screen around a popup. Only a tap there is a click: whoever still flings toys hasn't seen the popup yet.</summary>
sealed class PopupBackground : Button, IPointerDrag
{
    // Taking the drag is enough: it would end as a click if nobody did.
    void IPointerDrag.DragStart(PointerEvent e) { }
    void IPointerDrag.Drag(PointerEvent e) { }
    void IPointerDrag.DragEnd(PointerEvent e) { }
}
