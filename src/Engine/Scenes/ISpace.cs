using System.Numerics;

namespace Engine;

/// <summary>A world or a canvas: its clock, and where its places lie in its view (0 to 1) and on the screen (pixels).</summary>
public interface ISpace
{
    Clock Clock { get; }
    Vector2 ToView(Vector2 place);
    Vector2 FromView(Vector2 view);
    Vector2 ToScreen(Vector2 place);
    Vector2 FromScreen(Vector2 screen);
}

/// <summary>A space that takes things which were placed without a parent.</summary>
internal interface IField : ISpace
{
    SceneObject Object { get; }
}

/// <summary>Keeps lists of what stands beneath it, and hears when they are out of date.</summary>
internal interface IStage
{
    void Restructured();
}

/// <summary>Decides where its object stands: the box of an interface object.</summary>
internal interface IPlacing
{
    /// <summary>The local position, settled.</summary>
    Vector2 Local { get; set; }

    /// <summary>What the object covers, in its own space.</summary>
    Rect Rect { get; }

    /// <summary>It was switched, or stands elsewhere in the tree.</summary>
    void Displaced();

    /// <summary>What stands right beneath it came, went, was switched or changed places.</summary>
    void Regrouped();

    /// <summary>Its object's components changed, or one of them was switched.</summary>
    void Equipped();
}
