namespace Engine;

/// <summary>A world or a canvas, as the renderer sees it.</summary>
internal interface ILayer
{
    /// <summary>True for canvases, which are drawn above all worlds.</summary>
    bool IsInterface { get; }
    int Order { get; }

    /// <summary>Draws to the screen. The painter's origin is still the top left.</summary>
    void Draw(Painter painter);
}
