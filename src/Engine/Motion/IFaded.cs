namespace Engine;

/// <summary>A component whose alpha a <see cref="Motion"/> can animate.</summary>
internal interface IFaded
{
    float Alpha { get; set; }
}

/// <summary>A component whose colour a <see cref="Motion"/> can animate.</summary>
internal interface ITinted
{
    Color Color { get; set; }
}
