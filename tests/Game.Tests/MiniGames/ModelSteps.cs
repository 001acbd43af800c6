namespace Game.Tests.MiniGames;

/// <summary>Steps a game without its screen.</summary>
internal static class ModelSteps
{
    public const float Frame = 1 / 60f;

    /// <param name="each">Runs before every step.</param>
    public static void PlayOn(this MiniGame game, float seconds = 200, Action? each = null)
    {
        for (var frame = 0; frame < seconds / Frame && !game.IsOver; frame++)
        {
            each?.Invoke();
            game.Step(Frame);
        }
    }
}
