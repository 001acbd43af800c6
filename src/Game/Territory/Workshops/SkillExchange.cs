namespace Game;

/// <summary>The training hall trades skill pieces for a copy of a random skill, in a chosen grade.</summary>
public static class SkillExchange
{
    private static readonly int[] Prices = [100, 400, 1000, 1700, 2500, 4000, 6000];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static Cost PriceOf(Rank grade) => new(MoneyVisualType.ManaStone, Prices[(int)grade]);

    public static string? WhyNot(Rank grade) => SkillArrows.WhyNoCopies(grade) ?? PriceOf(grade).Shortage;

    /// <summary>Returns the copy, or the pieces paid for one that its skill cannot use; null when refused.</summary>
    public static Reward? Buy(Rank grade)
    {
        if (WhyNot(grade) != null || !PriceOf(grade).Pay())
            return null;
        var index = SeedOf(grade).Int(0, Jobs.SkillsOpen);
        var copies = Data.SkillCount((int)grade)![index];
        var before = copies.Value;
        Gives.GiveSkill(grade, index, 1);
        return copies.Value > before
            ? new Reward(MoneyVisualType.SkillD + (int)grade, 1, index)
            : new Reward(MoneyVisualType.ManaStone, Gives.GetSkillPiece(grade));
    }

    private static RandomSeed SeedOf(Rank grade) =>
        grade switch
        {
            Rank.C => Data.cSkillChSeed,
            Rank.B => Data.bSkillChSeed,
            Rank.A => Data.aSkillChSeed,
            Rank.S => Data.sSkillChSeed,
            Rank.SS => Data.ssSkillChSeed,
            Rank.SSS => Data.sssSkillChSeed,
            _ => Data.dSkillChSeed,
        };
}
