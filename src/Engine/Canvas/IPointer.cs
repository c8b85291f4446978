namespace Tumblebox.Engine;

/// <summary>Hears of the finger on the graphics at and below its object. Each kind goes to the nearest handler up the tree.</summary>
[SceneInterface]
public interface IPointerDown
{
    void PointerDown(PointerEvent e);
}

[SceneInterface]
public interface IPointerUp
{
    void PointerUp(PointerEvent e);
}

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
[SceneInterface]
public interface IPointerClick
{
    void PointerClick(PointerEvent e);
}

/// <summary>The pressing finger left the object, or came back.</summary>
[SceneInterface]
public interface IPointerCross
{
    void PointerEnter(PointerEvent e);
    void PointerExit(PointerEvent e);
}

[SceneInterface]
public interface IPointerDrag
{
    void DragStart(PointerEvent e);
    void Drag(PointerEvent e);
    void DragEnd(PointerEvent e);
}
