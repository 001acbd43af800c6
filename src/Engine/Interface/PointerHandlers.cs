using System.Numerics;

namespace Engine;

/// <summary>Receives presses on its object and descendants. Every OnDown is followed by exactly one OnUp.</summary>
public interface IPress
{
    void OnDown(Pointer p) { }

    /// <summary>Called every frame while the pointer is down.</summary>
    void OnMove(Pointer p) { }

    /// <summary>
    /// Called on release anywhere, or on cancellation: a drag took over, or the pressed component was disabled.
    /// </summary>
    void OnUp(Pointer p) { }

    /// <summary>Called when the pointer leaves the pressed visual while still down.</summary>
    void OnExit(Pointer p) { }
}

/// <summary>Receives a press and release over the same object.</summary>
public interface IClick
{
    void OnClick(Pointer p);
}

public interface IDrag
{
    void OnDragBegin(Pointer p) { }

    /// <summary>Called every frame during the drag.</summary>
    void OnDrag(Pointer p) { }
    void OnDragEnd(Pointer p) { }
}

/// <summary>Receives pinches and the wheel. From and to are the previous and current centre of the gesture.</summary>
public interface IZoom
{
    void OnZoom(Vector2 from, Vector2 to, float factor);
}

/// <summary>Is notified when the mouse enters or leaves its object and descendants.</summary>
public interface IHover
{
    void OnHover(bool over);
}
