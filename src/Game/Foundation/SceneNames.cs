namespace Game;

/// <summary>The two scenes of the game.</summary>
public static class SceneNames
{
    public const string Title = "Title";
    public const string Battle = "Battle";
}
