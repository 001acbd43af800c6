using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The chances of one kill's drops, in percent and before the player's item-drop stat.</summary>
public sealed class DropChances
{
    public required Dictionary<MoneyVisualType, float> Percent { get; init; }

    /// <summary>For the armor material that belongs to the monster's type. A stage boss drops all five.</summary>
    public required float MaterialPercent { get; init; }
}

/// <summary>Rolls each kind of drop once for a kill in the stages, and grants what wins.</summary>
public static class KillDrops
{
    private const int RollRange = 10_000_000;

    // csharpier-ignore
    private static readonly MoneyVisualType[] RollOrder =
    [
        Gold, Exp, EnchantStone, Dice, BountyEnter, Part, Equip1, Equip2, SpiritStone,
        EventAddMoney1, EventAddMoney2, EventAddMoney3,
        MaterialHelmet, MaterialArmor, MaterialGlove, MaterialCape, MaterialBoots, FightingCost,
    ];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <param name="bonus">A fraction more gold and experience for this kill.</param>
    /// <param name="dropped">Receives what was granted; equipment under its grade.</param>
    public static void Roll(Monster_rank rank, Monster_type type, float bonus, List<Reward> dropped)
    {
        foreach (var item in RollOrder)
        {
            var threshold = ChanceOf(item, rank, type) * (RollRange / 100);
            if (threshold > 0 && Chance.Int(0, RollRange) <= threshold)
                dropped.Add(Grant(item, bonus));
        }
    }

    /// <summary>In percent, as the player's stats and today's limits make it.</summary>
    public static float ChanceOf(MoneyVisualType item, Monster_rank rank, Monster_type type) =>
        item == BountyEnter
            ? (BountyKeys.CanDropBountyKey() ? BountyKeys.DropPercent : 0)
            : Drops.GetEffectiveDropPercent(BaseChanceOf(item, rank, type));

    private static float BaseChanceOf(MoneyVisualType item, Monster_rank rank, Monster_type type)
    {
        var chances = Assets.Get<DropChances>();
        return item switch
        {
            EventAddMoney1 => QVGameSetting.Ins.f_event_item_drop_per_1,
            EventAddMoney2 => QVGameSetting.Ins.f_event_item_drop_per_2,
            EventAddMoney3 => QVGameSetting.Ins.f_event_item_drop_per_3,
            >= MaterialHelmet and <= MaterialBoots when rank == Monster_rank.Boss => 100,
            >= MaterialHelmet and <= MaterialBoots => item == MaterialOf(type) ? chances.MaterialPercent : 0,
            Equip1 or Equip2 when DropEquipment.At(Stages.Now) == null => 0,
            FightingCost when Stages.ChapterOf(Stages.Now) + 1 is < Fighting.FirstChapter or > Fighting.LastChapter =>
                0,
            FightingCost when Data.dailyFightingCost.Value >= Fighting.DailyAmount => 0,
            _ => chances.Percent.GetValueOrDefault(item),
        };
    }

    public static MoneyVisualType? MaterialOf(Monster_type type) =>
        type switch
        {
            Monster_type.Mage => MaterialHelmet,
            Monster_type.Tanker => MaterialArmor,
            Monster_type.Normal => MaterialGlove,
            Monster_type.Thief => MaterialCape,
            Monster_type.Archer => MaterialBoots,
            _ => null,
        };

    /// <summary>Those of the stage's monsters. A stage boss drops all.</summary>
    public static IEnumerable<MoneyVisualType> MaterialsAt(int stage) =>
        Stages.HasStageBoss(stage)
            ? ArmorPiece.All.Select(piece => piece.Material)
            : StageData
                .Of(stage)
                .Mix.Select(kind => MaterialOf(Assets.Get<ArchivesMonsterDatabase>().GetMonsterTypeByID(kind.Number)))
                .OfType<MoneyVisualType>()
                .Distinct();

    private static Reward Grant(MoneyVisualType item, float bonus)
    {
        var amount = item switch
        {
            Gold => WithBonus(Drops.GetEffectiveGoldPerKill(includeFever: true), bonus),
            Exp => WithBonus(Drops.GetEffectiveExpPerKill(includeFever: true), bonus),
            _ => Drops.AmountOf(item, Stages.Now),
        };
        if (item is Equip1 or Equip2)
        {
            var gear = DropEquipment.At(Stages.Now)!.Of(item, amount);
            EquipmentDrops.Cal_equip_type(gear.Index, (int)amount);
            return gear;
        }
        GameManager.GrantItemByType(item, amount, MoneyApplyMode.Add);
        if (item == BountyEnter)
            BountyKeys.NoteDrop();
        if (item == FightingCost)
            Data.dailyFightingCost.Value++;
        if (BadgesOf(item) is { } group)
            RedDotManager.Instance.ForceEvaluateAll(group);
        return new Reward(item, amount);
    }

    private static RedDotType? BadgesOf(MoneyVisualType item) =>
        item switch
        {
            Gold => RedDotType.GoldChange,
            >= MaterialHelmet and <= MaterialBoots => RedDotType.TerritoryArmorChange,
            FightingCost when Data.dailyFightingCost.Value >= Fighting.DailyAmount => RedDotType.GrowthChange,
            _ => null,
        };

    private static decimal WithBonus(decimal amount, float bonus) => amount + (decimal)((float)amount * bonus);
}
