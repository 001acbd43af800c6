using System.Globalization;
using Engine;
using Game;
using Game.Battle;

namespace Autoplay;

/// <summary>
/// Writes a line for every fight that can be won or lost, into "fights.csv" beside the saved game: how much of the
/// clock and of the castle's health it took.
/// </summary>
internal sealed class FightLog(string folder, int day)
{
    private const string Header = "day,fight,stage,won,seconds,clock %,castle %";

    private readonly string file = Path.Combine(folder, "fights.csv");
    private string? fight;
    private SpecialBattle? special;
    private int stage;
    private double startedAt;
    private CastleLoss? castle;

    /// <summary>How long the castle has stood against the boss of each raid, of 120 seconds.</summary>
    public Dictionary<string, double> RaidSeconds { get; } = [];

    private static StageManager Stage => StageManager.Instance;

    /// <summary>Begins to write in a game that has just started.</summary>
    public void Follow()
    {
        (fight, castle) = (null, null);
        GlobalEventModule.AddEvent(StageEvent.Resumed, Begin, null);
        GlobalEventModule.AddEvent(StageEvent.Cleared, () => End(won: true), null);
        GlobalEventModule.AddEvent(StageEvent.CastleFell, () => End(won: false), null);
        // How a special battle ends, and any fight whose time is up or that is given up.
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, () => End(won: special is { IsWon: true }), null);
    }

    private static double ClockPercent
    {
        get
        {
            List<FightClock> clocks = [];
            Scenes.FindAll(clocks, activeOnly: false);
            return 100 * (1 - clocks[0].Object.Get<Slider>()!.Value);
        }
    }

    private void Begin()
    {
        (stage, startedAt, special) = (Stages.Now + 1, Time.Now, Stage.Special);
        fight =
            special != null ? $"{special.Kind}"
            : Stage.stageType == Stage_type.Idle ? null
            : $"{Stage.stageType}";
        castle = fight == null ? null : CastleLoss.Follow();
    }

    private void End(bool won)
    {
        if (fight == null)
            return;
        if (!File.Exists(file))
            File.WriteAllLines(file, [Header]);
        castle!.Read();
        File.AppendAllLines(
            file,
            [
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{day},{fight},{stage},{won},{Time.Now - startedAt:0},{ClockPercent:0},{castle.Percent:0}"
                ),
            ]
        );
        if (special is RaidBattle raid)
            RaidSeconds[raid.Run.Raid.IsTrial ? "trial" : "world"] = raid.Seconds!.Value * ClockPercent / 100;
        (fight, castle) = (null, null);
    }
}
