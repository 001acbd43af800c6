using static Game.Define.StatString;
using static Game.RedDotKey;

namespace Game;

/// <summary>Stat levels for gold. Attack, defence and health climb in tiers that all three have to finish.</summary>
public static class GoldUpgrades
{
    /// <summary>The guided quest that opens the page.</summary>
    public const int FirstQuest = 18;
    private const int MainMaxLevel = 1_000_000;

    private static readonly int[] TierEnds = [1000, 5000, 10_000, 20_000, MainMaxLevel];

    // csharpier-ignore
    private static readonly GoldLine[] Table =
    [
        new(AttackPower, d => d.goldAtk, MainMaxLevel, 0, GoldPrices.Main, CHARACTER_TRAINING_BUTTON_ATK)
            { Icon = "stat_attack", Deed = Deed.TrainAttack, QuestAction = "UpgradeGoldAtk" },
        new(Defense, d => d.goldDef, MainMaxLevel, 0, GoldPrices.Main, CHARACTER_TRAINING_BUTTON_DEF)
            { Icon = "stat_defense", Deed = Deed.TrainDefense, QuestAction = "UpgradeGoldDef" },
        new(MaxHp, d => d.goldHp, MainMaxLevel, 0, GoldPrices.Main, CHARACTER_TRAINING_BUTTON_HP)
            { Icon = "stat_health", Deed = Deed.TrainHp, QuestAction = "UpgradeGoldHp" },
        new(AttackSpeed, d => d.goldAtkSpeed, 100, 2, GoldPrices.Speed, CHARACTER_TRAINING_BUTTON_ATKS)
            { Icon = "stat_attack_speed", Needs = (AttackPower, 1), QuestAction = "UpgradeGoldAspd" },
        new(CriticalP, d => d.goldCriPer, 1000, 0.04f, GoldPrices.CriticalRate, CHARACTER_TRAINING_BUTTON_CRIP)
            { Icon = "stat_crit_rate", Needs = (AttackPower, 1000) },
        new(CriticalD, d => d.goldCriDmg, 10_000, 0.048f, GoldPrices.CriticalDamage, CHARACTER_TRAINING_BUTTON_CRID)
            { Icon = "stat_crit_damage", Needs = (CriticalP, 100) },
        new(Cooltime, d => d.goldCooltime, 1000, 0.02f, GoldPrices.Cooldown, CHARACTER_TRAINING_BUTTON_COOLTIME)
            { Icon = "stat_cooldown", Needs = (AttackPower, 1000) },
        new(DamageReduce, d => d.goldDmgReduce, 100, 0.05f, GoldPrices.Reduction,
            CHARACTER_TRAINING_BUTTON_REDUCEDAMAGE)
            { Icon = "stat_damage_taken", Needs = (Defense, 1000) },
        new(GoldAmount, d => d.goldGoldAmount, 500, 0.2f, GoldPrices.Gain, CHARACTER_TRAINING_BUTTON_GOLDAMOUNT)
            { Icon = "stat_gold", Needs = (DamageReduce, 10) },
        new(ExpAmount, d => d.goldExpAmount, 500, 0.2f, GoldPrices.Gain, CHARACTER_TRAINING_BUTTON_EXPAMOUNT)
            { Icon = "stat_exp", Needs = (DamageReduce, 10) },
    ];

    public static ReadOnlySpan<GoldLine> Lines => Table;

    public static GoldLine Of(StatString stat)
    {
        foreach (var line in Table)
        {
            if (line.Stat == stat)
                return line;
        }
        throw new ArgumentOutOfRangeException(nameof(stat), stat, "Not a gold upgrade.");
    }

    /// <summary>The value of a main stat: a level is worth 1 in the first tier, 2 in the second, and so on.</summary>
    public static int CalMainGoldStat(int level)
    {
        var value = level;
        foreach (var end in TierEnds)
            value += Math.Max(level - end, 0);
        return value;
    }

    /// <summary>The two main stats that a main line waits for.</summary>
    public static (StatString, StatString) OthersOf(GoldLine line) =>
        (line.Stat == AttackPower ? MaxHp : AttackPower, line.Stat == Defense ? MaxHp : Defense);

    /// <summary>The highest level that the other lines allow at present.</summary>
    public static int CheckNowMaxGoldLevel(GoldLine line)
    {
        if (line.Needs is { } needs)
            return Of(needs.Stat).Level >= needs.Level ? line.MaxLevel : 0;
        var (first, second) = OthersOf(line);
        return TierEndAbove(Math.Min(Of(first).Level, Of(second).Level));
    }

    public static bool IsOpen(GoldLine line) => line.IsMax || line.Level < CheckNowMaxGoldLevel(line);

    /// <summary>That many levels whatever they cost; fewer at the end of a tier or at the maximum.</summary>
    public static GoldOffer Quote(GoldLine line, int wanted) => Walk(line, wanted, decimal.MaxValue);

    /// <summary>The most levels that cost less than the gold held, or else the next one.</summary>
    public static GoldOffer QuoteAll(GoldLine line) =>
        Walk(line, line.MaxLevel, Items.Amount(MoneyVisualType.Gold)) is { Levels: > 0 } offer ? offer : Quote(line, 1);

    /// <summary>Whether the gold held pays for all levels up to that one, and no other line holds them back.</summary>
    public static bool CanReach(StatString stat, int level)
    {
        var offer = Quote(Of(stat), level - Of(stat).Level);
        return offer.FromLevel + offer.Levels == level && offer.Cost.CanPay;
    }

    /// <summary>False changes nothing.</summary>
    public static bool Buy(GoldLine line, GoldOffer offer)
    {
        if (offer.Levels == 0 || offer.FromLevel != line.Level || !IsOpen(line) || !offer.Cost.Pay())
            return false;
        line.Cell.Value += offer.Levels;
        Missions.Report(line.Deed, offer.Levels);
        if (line.QuestAction is { } action)
            QuestManager.Instance.ProgressQuest(action, offer.Levels);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.GoldChange);
        return true;
    }

    private static GoldOffer Walk(GoldLine line, int wanted, decimal budget)
    {
        var from = line.Level;
        var end = Math.Min(CheckNowMaxGoldLevel(line), line.IsMain ? TierEndAbove(from) : line.MaxLevel);
        end = Math.Min(end, from + wanted);
        var level = from;
        var total = 0m;
        while (level < end)
        {
            // Whole blocks keep a purchase of a million levels within a frame.
            var hasBlock = line.IsMain && GoldPrices.StartsBlock(level + 1) && level + GoldPrices.BlockLevels <= end;
            if (hasBlock && TryAdd(GoldPrices.MainBlock(level + 1)))
                level += GoldPrices.BlockLevels;
            else if (TryAdd(line.PriceOfLevel(level + 1)))
                level++;
            else
                break;
        }
        return new GoldOffer(from, level - from, total);

        bool TryAdd(decimal price)
        {
            if (total + price >= budget)
                return false;
            total += price;
            return true;
        }
    }

    private static int TierEndAbove(int level)
    {
        foreach (var end in TierEnds)
        {
            if (level < end)
                return end;
        }
        return MainMaxLevel;
    }
}

internal sealed class GoldUpgradeStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        foreach (var line in GoldUpgrades.Lines)
        {
            var isFraction = !line.IsMain && !line.Stat.IsInPoints();
            stats.GetStat(line.Stat).Upgrades += line.ValueAt(line.Level) * (isFraction ? 0.01f : 1);
        }
    }
}
