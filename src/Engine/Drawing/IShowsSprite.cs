namespace Engine;

/// <summary>A visual with one sprite.</summary>
internal interface IShowsSprite
{
    Sprite? Sprite { get; }
}
