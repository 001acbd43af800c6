using Engine;

namespace Game;

/// <summary>Makes the engine run this game. Every host calls it, the window's and the tests'.</summary>
public static class GameStart
{
    public static void Prepare(AppOptions options)
    {
        options.FirstScene ??= "Battle";
        options.BeforeFirstScene += () => App.Current.Shared<SaveFile>();
    }
}
