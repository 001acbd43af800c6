using Engine;

namespace Game;

public sealed class CastleLevelData
{
    public required int Level { get; init; }

    /// <summary>With <see cref="Stones"/>, the price of the step to the next level.</summary>
    public required int Parts { get; init; }
    public required int Stones { get; init; }

    /// <summary>The percent gained on reaching this level.</summary>
    public required int Durability { get; init; }
    public required int RangedSlots { get; init; }
    public required int MeleeSlots { get; init; }
}

/// <summary>Expands the castle. Its picture and the companions' places follow the level's cell.</summary>
public static class CastleLevels
{
    public static bool IsMax => CastleDatabase.CurLevel == CastleDatabase.MaxLevel;
    public static Cost PartsCost => new(MoneyVisualType.Part, Of(CastleDatabase.CurLevel).Parts);
    public static Cost StonesCost => new(MoneyVisualType.CastleStone, Of(CastleDatabase.CurLevel).Stones);
    public static bool CanExpand => !IsMax && PartsCost.CanPay && StonesCost.CanPay;
    public static bool LacksFirstMaterials => CastleDatabase.CurLevel == 0 && !CanExpand;

    public static CastleLevelData Of(int level) => Assets.Table<CastleLevelData>()[level];

    /// <summary>In percent.</summary>
    public static int GetSumDurability(int level) => level < 0 ? 0 : Of(level).Durability + GetSumDurability(level - 1);

    public static bool LevelUp()
    {
        if (!CanExpand)
            return false;
        PartsCost.Pay();
        StonesCost.Pay();
        DB_PlayerGameData.Ins.castleLevel.Value = CastleDatabase.CurLevel + 1;
        QuestManager.Instance.ProgressQuest("UpgradeCastle", 1);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        var badges = RedDotManager.Instance;
        badges.ForceEvaluateAll(RedDotType.ZirerSlotChange);
        badges.ForceEvaluateAll(RedDotType.CastleChange);
        badges.ForceEvaluateAll(RedDotType.SummonAdsChange);
        return true;
    }

    /// <summary>The guide's gift of what the first expansion costs. It is given once.</summary>
    public static List<Reward> ClaimFirstMaterials()
    {
        if (!LacksFirstMaterials)
            return [];
        var given = Rewards.Pay([new(PartsCost.Type, PartsCost.Amount), new(StonesCost.Type, StonesCost.Amount)]);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.CastleChange);
        return given;
    }
}
