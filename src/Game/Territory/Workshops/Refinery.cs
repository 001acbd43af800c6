using static Game.Define.MoneyVisualType;

namespace Game;

/// <param name="Weight">The chance in hundredths of a percent.</param>
public sealed record RefineryPrize(Reward Reward, int Weight);

/// <summary>Turns rough diamonds into random prizes.</summary>
public static class Refinery
{
    public const int TotalWeight = 10_000;
    private const int MaxRolls = 300;

    public static Cost RollCost => new(UnlightDiamond, 10);
    public static int MostRolls => Math.Min(RollCost.AffordableCount, MaxRolls);

    /// <summary>Gold and enchant stones grow with what the player earns.</summary>
    // csharpier-ignore
    public static RefineryPrize[] Prizes() =>
    [
        new(new(WeaponSummonTicket, 1), 800),
        new(new(CoreSummonTicket, 1), 800),
        new(new(PartSummonTicket, 1), 800),
        new(new(SkillNormalSummonTicket, 1), 800),
        new(new(ZirerSummonTicket, 1), 633),
        new(new(Gold, Income.OfDay(Gold, 0.01m)), 3255),
        new(new(EnchantStone, Income.OfDay(EnchantStone, 0.02m)), 1700),
        new(new(Diamond, 300), 350),
        new(new(Dice, 100), 350),
        new(new(BountyEnter, 1), 15),
        new(new(CommandFlag, 1), 140),
        new(new(AdvanceHorn, 1), 140),
        new(new(MinePass, 1), 140),
        new(new(CrackStone, 1), 70),
        new(new(Diamond, 15_000), 7),
    ];

    /// <summary>Returns what was won; nothing when the player cannot pay for all rolls.</summary>
    public static List<Reward> Roll(int count)
    {
        var cost = RollCost.Times(count);
        if (count is < 1 or > MaxRolls || !cost.Pay())
            return [];
        var prizes = Prizes();
        var seed = DB_PlayerGameData.Ins.refinerySeed;
        var won = Enumerable.Range(0, count).Select(_ => PrizeAt(prizes, seed.Int(0, TotalWeight)));
        var given = Rewards.Pay(Rewards.Merge(won));
        Missions.Report(Deed.Refine, (int)cost.Amount);
        return given;
    }

    /// <param name="draw">From 0 to below <see cref="TotalWeight"/>.</param>
    public static Reward PrizeAt(RefineryPrize[] prizes, int draw)
    {
        var index = 0;
        for (var sum = prizes[0].Weight; sum <= draw; sum += prizes[index].Weight)
            index++;
        return prizes[index].Reward;
    }
}
