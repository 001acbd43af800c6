using Engine;
using Game.Boot;

namespace Game.Tests;

/// <summary>Saved states to start from, in the battle: <c>new TestGame(Players.Midway)</c>.</summary>
internal static class Players
{
    /// <summary>Has never played.</summary>
    public static void Fresh(AppOptions options) => Start(options, static (_, _) => { });

    /// <summary>Some days in: the guided quests are behind, and there is something to do on every screen.</summary>
    public static void Midway(AppOptions options) => Start(options, static (share, data) => share.Midway(data));

    /// <summary>Months in: owns nearly everything, with very large numbers.</summary>
    public static void Veteran(AppOptions options) => Start(options, static (share, data) => share.Veteran(data));

    private static void Start(AppOptions options, Action<PlayerShare, DB_PlayerGameData> fill)
    {
        options.FirstScene = "Battle";
        GameStart.Prepare(options);
        options.BeforeFirstScene += () =>
        {
            Options.Ins.Choose(Option.AutoEnergyMode, false); // a test may wait for minutes between two taps
            foreach (var share in Discover.All<PlayerShare>())
                fill(share, DB_PlayerGameData.Ins);
        };
    }
}

/// <summary>What one feature writes into the saved states. Every derived class is found by itself.</summary>
internal abstract class PlayerShare
{
    public abstract void Midway(DB_PlayerGameData data);

    public abstract void Veteran(DB_PlayerGameData data);
}
