namespace Game;

/// <summary>The archer's own potential: a line for each job tier, kept in presets of which one is in force.</summary>
public static class ArcherPotential
{
    public static int Preset => Data.nowAbilityPreset.Value;
    public static int OpenPresets => Data.playerAbilityPresetLock.Value > 0 ? 3 : 2;
    public static AbilityLine[] Lines => Data.playerPresetAbilityList[Preset];
    public static int UnlockedLines => Jobs.Tier <= Lines.Length ? Math.Max(Jobs.Tier, 0) : 0;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static Reroll CreateReroll()
    {
        var reroll = new Reroll(Lines, UnlockedLines, Ability_type.Player_1 + Preset);
        reroll.Rolled.Add(() =>
        {
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.CharacterAbilityChange);
            QuestManager.Instance.ProgressQuest("RerollAbility", 1);
        });
        return reroll;
    }

    public static void ChangePreset(int preset)
    {
        if (preset >= OpenPresets)
            return;
        Data.nowAbilityPreset.Value = preset;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.CharacterAbilityChange);
    }
}

/// <summary>The potentials of the archer and of the companions in the party. Gear adds its own.</summary>
internal sealed class AbilityStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        stats.AddPotentials(ArcherPotential.Lines);
        foreach (var slot in ZirerParty.Slots)
        {
            if (slot.Value >= 0)
                stats.AddPotentials(DB_PlayerGameData.Ins.zirerAbilityList[ZirerDatabase.GetGroupNumber(slot.Value)]);
        }
    }
}
