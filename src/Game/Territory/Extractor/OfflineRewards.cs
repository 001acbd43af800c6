using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>What many kills on the current stage drop, estimated from the chances of one.</summary>
public static class OfflineRewards
{
    // csharpier-ignore
    private static readonly MoneyVisualType[] Dropped =
        [EnchantStone, Dice, Part, Equip1, Equip2, ManaStone, SpiritStone];

    /// <summary>Only amounts above 0 are listed.</summary>
    public static List<Reward> Roll(int kills, int productionPercent)
    {
        var chances = Assets.Get<DropChances>();
        Reward[] whole =
        [
            new(Gold, Drops.GetEffectiveGoldPerKill(includeFever: false) * kills),
            new(Exp, Drops.GetEffectiveExpPerKill(includeFever: false) * kills),
            .. Dropped.Select(item => Drop(item, kills, chances.Percent.GetValueOrDefault(item))),
            .. KillsByMaterial(kills).Select(share => Drop(share.Material, share.Kills, chances.MaterialPercent)),
        ];
        return [.. whole.Select(Scale).Where(reward => reward.Amount > 0)];

        Reward Scale(Reward reward) =>
            reward with
            {
                Amount = Math.Round(reward.Amount * (productionPercent / 100m), MidpointRounding.AwayFromZero),
            };
    }

    public static void Pay(List<Reward> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.Type is >= EquipD and <= EquipS)
                EquipmentDrops.Cal_equip_type_random_weapon(reward.Index, (int)reward.Amount);
            else
                Rewards.Pay(reward);
        }
        PlayerLevel.TryLevelUp();
        RedDotManager.Instance.ForceEvaluateAll();
    }

    /// <summary>The fraction of the expected count is the chance of one drop more.</summary>
    private static Reward Drop(MoneyVisualType item, int kills, float percent)
    {
        var expected = Drops.GetEffectiveDropPercent(percent) / 100 * kills;
        var count = (long)expected + (Chance.Float(0, 1) < expected % 1 ? 1 : 0);
        var amount = count * Drops.AmountOf(item, Stages.Now);
        return item is not (Equip1 or Equip2) ? new Reward(item, amount)
            : DropEquipment.At(Stages.Now) is { } gear ? gear.Of(item, amount)
            : default;
    }

    /// <summary>Armor materials follow the monsters of the stage on which the kill rate was measured.</summary>
    private static IEnumerable<(MoneyVisualType Material, int Kills)> KillsByMaterial(int kills)
    {
        var measured = DB_PlayerGameData.Ins.killCountMeasuredStage.Value;
        var weights = StageData
            .Of(measured >= 0 ? measured : Stages.Now)
            .Mix.Select(kind => (Type: MonsterResearch.Bestiary.GetMonsterTypeByID(kind.Number), kind.Weight))
            .Where(kind => KillDrops.MaterialOf(kind.Type) != null)
            .AggregateBy(kind => kind.Type, 0, (sum, kind) => sum + kind.Weight)
            .OrderBy(type => type.Key)
            .ToList();
        float total = weights.Sum(type => type.Value);
        return weights.Select(type =>
            (KillDrops.MaterialOf(type.Key)!.Value, (int)MathF.Round(type.Value / total * kills))
        );
    }
}
