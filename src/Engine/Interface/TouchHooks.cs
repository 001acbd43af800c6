using System.Numerics;

namespace Engine;

/// <summary>Hears of presses on its object and what stands beneath it. Every OnDown gets exactly one OnUp.</summary>
public interface IPress
{
    void OnDown(Pointer p) { }

    /// <summary>In every frame while it is down.</summary>
    void OnMove(Pointer p) { }

    /// <summary>Lifted anywhere, or cancelled: a drag took over, or the pressed thing was switched off.</summary>
    void OnUp(Pointer p) { }

    /// <summary>The pointer left what it had pressed, and is still down.</summary>
    void OnExit(Pointer p) { }
}

/// <summary>Pressed and lifted over the same object.</summary>
public interface IClick
{
    void OnClick(Pointer p);
}

public interface IDrag
{
    void OnDragBegin(Pointer p) { }

    /// <summary>In every frame while it is down.</summary>
    void OnDrag(Pointer p) { }
    void OnDragEnd(Pointer p) { }
}

/// <summary>Two fingers that spread or close, or the wheel. From and to are where their middle was and is.</summary>
public interface IZoom
{
    void OnZoom(Vector2 from, Vector2 to, float factor);
}

/// <summary>Hears of the mouse over its object and what stands beneath it.</summary>
public interface IHover
{
    void OnHover(bool over);
}
