using Engine;

namespace Game;

public enum StatTreeEvent
{
    /// <summary>Points, perks or the preset in force have changed.</summary>
    Changed,
}

/// <summary>Spends stat points on four trees. The player's level funds each preset in full.</summary>
public static class StatTrees
{
    public const int TreeCount = (int)StatPerkType.Null;
    public const int NodesPerTree = 11;

    public static int FreePoints => Data.statPoint.Value;
    public static int Preset => Data.statSkPresetNum.Value;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static StatDataInfo Node(int tree, int node) => Assets.Table<StatDataInfo>()[tree * NodesPerTree + node];

    public static int Level(int tree, int node) => Data.GetStatLevelList(tree)![node].Value;

    public static bool IsFull(int tree, int node) => Level(tree, node) >= Node(tree, node).MaxLevel;

    public static string NameOf(int tree) => Texts.Get($"StatTree{tree}");

    /// <summary>Moves up to that many points into a node. False when none fit or none are free.</summary>
    public static bool Raise(int tree, int node, int wanted)
    {
        var points = Math.Min(Math.Min(wanted, FreePoints), Node(tree, node).MaxLevel - Level(tree, node));
        if (points <= 0)
            return false;
        Data.statPoint.Value -= points;
        Data.GetStatLevelList(tree)![node].Value += points;
        QuestManager.Instance.ProgressQuest("UpgradeStat", points);
        QuestManager.Instance.ProgressQuest("AchieveStat", points);
        NotifyChanged();
        return true;
    }

    /// <summary>Frees all points and both perk slots of the preset in force, at no cost.</summary>
    public static void ResetStat()
    {
        if (Data.GetAllStatLevel() == 0)
            return;
        foreach (var slot in Perks.Slots)
            slot.Value = Perks.None;
        foreach (var level in Enumerable.Range(0, TreeCount).SelectMany(tree => Data.GetStatLevelList(tree)!))
            level.Value = 0;
        RecountPoints();
    }

    /// <summary>Replaces what the slot holds. False for a perk that is locked or equipped already.</summary>
    public static bool EquipPerk(int perk, int slot)
    {
        if (!Perks.AreOpen || !Perks.CheckPerkUnlock(perk) || Perks.CheckEquipPerk(perk))
            return false;
        Perks.Slots[slot].Value = perk;
        NotifyChanged();
        return true;
    }

    public static void UnequipPerk(int perk)
    {
        Array.Find(Perks.Slots, slot => slot.Value == perk)?.Value = Perks.None;
        NotifyChanged();
    }

    public static void ChangePreset(int preset)
    {
        Data.statSkPresetNum.Value = preset;
        RecountPoints();
    }

    internal static void RecountPoints()
    {
        Data.statPoint.Value = Math.Max(0, PlayerLevel.Level - 1 - Data.GetAllStatLevel());
        NotifyChanged();
    }

    private static void NotifyChanged()
    {
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.StatPointChange);
        GlobalEventModule.EmitEvent(StatTreeEvent.Changed);
    }
}

internal sealed class StatTreeStarter : Starter
{
    public override void Begin(SceneObject life) => StatTrees.RecountPoints();
}
