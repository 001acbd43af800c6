using Engine;

namespace ContentBuilder;

/// <summary>The classes of the built game, which content has to fit.</summary>
public static class GameTypes
{
    /// <summary>A text that changes with every change of the engine's or the game's code.</summary>
    public static string Version { get; } =
        $"{typeof(Component).Module.ModuleVersionId} {typeof(Game.Product).Module.ModuleVersionId}";
}
