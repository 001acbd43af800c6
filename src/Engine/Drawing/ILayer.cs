namespace Engine;

/// <summary>Something that fills its share of the screen: a world or a canvas.</summary>
internal interface ILayer
{
    /// <summary>Canvases lie above all worlds.</summary>
    bool IsInterface { get; }
    int Order { get; }

    /// <summary>Draws on the screen, whose origin is still the top left.</summary>
    void Draw(Painter painter);
}
