using System.Numerics;

namespace Engine;

/// <summary>
/// A world or a canvas: has a clock, and converts its coordinates to view fractions (0 to 1) and screen pixels.
/// </summary>
public interface ISpace
{
    Clock Clock { get; }
    Vector2 ToView(Vector2 place);
    Vector2 FromView(Vector2 view);
    Vector2 ToScreen(Vector2 place);
    Vector2 FromScreen(Vector2 screen);
}

/// <summary>A world, which adopts objects created with a position but no parent.</summary>
internal interface IWorldSpace : ISpace
{
    SceneObject Object { get; }
}

/// <summary>A space that caches a draw list of its descendants and must know when it is out of date.</summary>
internal interface IDrawListOwner
{
    void OnStructureChanged();
}

/// <summary>Controls its object's position. Implemented by the box of an interface object.</summary>
internal interface IPlacing
{
    /// <summary>The local position after layout.</summary>
    Vector2 Local { get; set; }

    /// <summary>The object's rectangle in local coordinates.</summary>
    Rect Rect { get; }

    /// <summary>Called when the object was activated, deactivated or moved in the tree.</summary>
    void OnHierarchyChanged();

    /// <summary>Called when a child was added, removed, activated, deactivated or reordered.</summary>
    void OnChildrenChanged();

    /// <summary>Called when a component was added, removed, enabled or disabled.</summary>
    void OnComponentsChanged();
}
