using Game;
using Game.Battle;
using static Game.Define.MoneyVisualType;

namespace Autoplay;

/// <summary>Measures one day, over all its starts of the game. It changes nothing that is saved.</summary>
internal sealed class Tally
{
    /// <summary>All but the stones by grade, which fill the cell of the plain stone. Most other items have none.</summary>
    private static readonly MoneyVisualType[] Currencies =
    [
        .. Enum.GetValues<MoneyVisualType>()
            .Where(type =>
                type
                    is not (>= AlchemyStoneGray_D and <= AlchemyStoneRed_SSS)
                        and not (>= BreakthroughStoneGray_D and <= BreakthroughStoneRed_SSS)
            ),
    ];

    private readonly Dictionary<string, double> income = [];
    private Dictionary<string, double> damagePercent = [];
    private double? killsAtStart;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Of the closed game's files, and of this process, which holds game and server.</summary>
    public static Dictionary<string, double> Sizes(string folder)
    {
        return new()
        {
            ["save"] = Kilobytes("QVFilePrefs.*"),
            ["log"] = Kilobytes("analytics.*"),
            ["server"] = Kilobytes("server.db*"),
            ["memory"] = GC.GetTotalMemory(forceFullCollection: true) / 1024.0,
        };

        double Kilobytes(string files) =>
            new DirectoryInfo(folder).EnumerateFiles(files, SearchOption.AllDirectories).Sum(file => file.Length)
            / 1024.0;
    }

    /// <summary>Begins to count in a game that has just started.</summary>
    public void Follow()
    {
        killsAtStart ??= Data.allKillCount.Value;
        DamageMeterManager.Instance.ResetAndStart();
        foreach (var type in Currencies)
        {
            var held = Items.Amount(type);
            Items.Watch(type, CountGain);

            void CountGain()
            {
                var gain = Items.Amount(type) - held;
                if (gain > 0)
                    income[$"{type}"] = income.GetValueOrDefault($"{type}") + (double)gain;
                held += gain;
            }
        }
    }

    public void ReadDamage()
    {
        var meter = DamageMeterManager.Instance;
        List<MeterEntry> entries = [];
        meter.GetSnapshot(entries);
        damagePercent = new()
        {
            ["archer"] = 0,
            ["skills"] = 0,
            ["companions"] = 0,
        };
        foreach (var entry in entries)
            damagePercent[DealerOf(entry.Source.Source)] += 100 * entry.Total / meter.GrandTotal;
    }

    public DayRecord Close(int day)
    {
        income["kills"] = Data.allKillCount.Value - killsAtStart!.Value;
        return new(day, Data.clearStage.Value + 1, Data.powerPoint.Value)
        {
            HasWonLastStage = Data.clearStage.Value >= Stages.MaxNowStage,
            Levels = new()
            {
                ["level"] = PlayerLevel.Level,
                ["attack"] = Data.goldAtk.Value,
                ["job"] = Jobs.Tier,
                ["castle"] = CastleDatabase.CurLevel,
                ["bow"] = Bows.InHand.Number,
                ["nodes"] = Data.GetConquestClearCount(),
                ["front"] = Dungeons.Front.Cleared,
                ["quest"] = Data.nowQuestNum.Value,
            },
            Income = income,
            DamagePercent = damagePercent,
        };
    }

    private static string DealerOf(DamageSource source) =>
        source switch
        {
            DamageSource.Zirer => "companions",
            DamageSource.Skill or DamageSource.Dot => "skills",
            _ => "archer",
        };
}
