namespace Engine;

/// <summary>How a quad is coloured: flash mixes toward white before the colour multiplies, dissolve eats it away.</summary>
public readonly record struct Look(Color Color, float Flash = 0, float Dissolve = 0, bool Additive = false);
