using Engine;
using Game.Boot;

namespace Game.Tests;

/// <summary>Saved states to start from, in the battle: <c>new TestGame(Players.Midway)</c>.</summary>
internal static class Players
{
    /// <summary>Has never played.</summary>
    public static void Fresh(AppOptions options) => Start(options, static () => { });

    /// <summary>
    /// Some days in: the guided quests are behind, and there is something to do on every screen. It stands about where
    /// the simulated player of <c>./autoplay --days</c> stands on day 3.
    /// </summary>
    public static void Midway(AppOptions options) => Start(options, MakeMidway);

    /// <summary>
    /// Months in: owns nearly everything, with very large numbers. It stands about where the simulated player stands on
    /// day 75.
    /// </summary>
    public static void Veteran(AppOptions options) => Start(options, MakeVeteran);

    public static void MakeMidway()
    {
        foreach (var share in Discover.All<PlayerShare>())
            share.Midway(DB_PlayerGameData.Ins);
    }

    public static void MakeVeteran()
    {
        foreach (var share in Discover.All<PlayerShare>())
            share.Veteran(DB_PlayerGameData.Ins);
    }

    private static void Start(AppOptions options, Action fill)
    {
        options.FirstScene = "Battle";
        GameStart.Prepare(options);
        options.BeforeFirstScene += () =>
        {
            Options.Ins.Choose(Option.AutoEnergyMode, false); // a test may wait for minutes between two taps
            fill();
        };
    }
}

/// <summary>What one feature writes into the saved states. Every derived class is found by itself.</summary>
internal abstract class PlayerShare
{
    public abstract void Midway(DB_PlayerGameData data);

    public abstract void Veteran(DB_PlayerGameData data);

    /// <summary>Writes the first cells of a row; the others keep theirs.</summary>
    protected static void Fill(DB_PrefInt[] cells, params ReadOnlySpan<int> values)
    {
        for (var i = 0; i < values.Length; i++)
            cells[i].Value = values[i];
    }
}
