using Engine;

namespace Game.Screens;

/// <summary>The colours in which mini-games tell good news.</summary>
public static class GameColors
{
    public static readonly Color Golden = new(1, 0.82f, 0.2f);
    public static readonly Color Orange = new(1, 0.55f, 0.2f);
}
