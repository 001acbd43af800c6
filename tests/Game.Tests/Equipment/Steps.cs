using Engine;

namespace Game.Tests.Equipment;

internal static class Steps
{
    /// <summary>Taps the controls in turn, and lets what each opens come to rest.</summary>
    public static void TapEach(this TestGame game, params string[] paths)
    {
        foreach (var path in paths)
        {
            game.Tap(path);
            game.Seconds(0.5f);
        }
    }
}
