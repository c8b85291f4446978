using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Hears of the finger on the graphics at and below its object. Each kind goes to the nearest object up the tree that has a handler for it.</summary>
[SceneInterface]
public interface IPointerDown
{
    void PointerDown(PointerEvent e);
}

/// <summary>The finger was lifted, here or elsewhere, or began to drag something else.</summary>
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

/// <summary>Leaves some drags to handlers further up, as a list that only moves up and down does with the sideways ones.</summary>
[SceneInterface]
public interface IDragChooser
{
    bool WantsDrag(Vector2 direction);
}

/// <summary>The mouse rests on the object, without a button pressed.</summary>
[SceneInterface]
public interface IPointerHover
{
    void HoverStart();
    void HoverEnd();
}

[SceneInterface]
public interface IPointerWheel
{
    /// <param name="turns">Away from the player being positive.</param>
    void Wheel(float turns);
}
