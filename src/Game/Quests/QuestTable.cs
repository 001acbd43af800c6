using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The guided quests in order: a fixed tour of the game, then cycles of ten up to the last stage.</summary>
public static class QuestTable
{
    public const int CycleLength = 10;
    private const int FirstCycleStage = 35;
    private const int StagesPerCycle = 5;
    private const int StagesBeyondLast = 100;

    public static int FixedCount { get; } = Fixed(new QVGameSetting()).Length;

    public static QuestInfo[] Build(QVGameSetting settings)
    {
        List<QuestInfo> quests = [.. Fixed(settings)];
        for (var cycle = 0; StageOf(cycle - 1) < settings.i_max_stage + StagesBeyondLast; cycle++)
            quests.AddRange(Cycle(settings, cycle));
        return [.. quests.Select((quest, id) => quest with { Id = id })];
    }

    private static int StageOf(int cycle) => FirstCycleStage + StagesPerCycle * cycle;

    // csharpier-ignore
    private static QuestInfo[] Fixed(QVGameSetting s) =>
    [
        new(Tutorial.KillMonster1, "KillMonster", s.i_guide_kill_1),
        new(Tutorial.UseSkill, "UseSkill"),
        new(Tutorial.EquipZirer, "EquipZirer") { Companion = 0 },
        new(Tutorial.ClearStage1_1, "ClearStage"),
        new(Tutorial.UpgradeCastle1, "UpgradeCastle"),
        new(Tutorial.EquipMelleZirer, "EquipMelleZirer") { Companion = 60 },
        new(Tutorial.ClearStage1_2, "ClearStage", 2),
        new(Tutorial.EarnZirerEgg, "EarnZirerEgg"),
        new(Tutorial.ClearStage1_4, "ClearStage", 4),
        new(Tutorial.ClickAttack, "ClickAttack", s.i_guide_touch_1),
        new(Tutorial.UpgradeCastle2, "UpgradeCastle", 2),
        new(Tutorial.EquipZirer2, "EquipZirer2") { Companion = 30 },
        new(Tutorial.AutoSkill, "AutoSkill"),
        new(Tutorial.ClearStage1_6, "ClearStage", 6),
        new(Tutorial.UpgradeJob, "UpgradeJob"),
        new(Tutorial.EarnSkill, "EarnSkill"),
        new(Tutorial.EquipSkill, "EquipSkill"),
        new(Tutorial.KillMonster2, "KillMonster", s.i_guide_kill_2),
        new(Tutorial.UpgradeGoldAtk, "UpgradeGoldAtk", s.i_guide_gold_atk_1),
        new(Tutorial.ClearStage1_8, "ClearStage", 8),
        new(Tutorial.ClearOccupation, "ClearOccupation"),
        new(Tutorial.UpgradeMine, "UpgradeMine"),
        new(Tutorial.ReceiveMineReward, "ReceiveMineReward"),
        new(Tutorial.ClearStage1_10, "ClearStage", 10),
        new(Tutorial.UpgradeZirer, "UpgradeZirer") { Companion = 0 },
        new(Tutorial.ChangeZirer, "ChangeZirer") { Companion = 1 },
        new(Tutorial.ClearStage1_12, "ClearStage", 12),
        new(Tutorial.ClaimAdsReward, "ClaimAdsReward") { Reward = new(Gold, 100000) },
        new(Tutorial.UpgradeGoldAspd, "UpgradeGoldAspd", s.i_guide_gold_aspd_1) { Reward = new(AdvanceHorn, 1) },
        new(Tutorial.ClearFront, "ClearFront"),
        new(Tutorial.UpgradeCastle3, "UpgradeCastle", 3),
        new(Tutorial.EquipZirer3, "EquipZirer3") { Companion = 55 },
        new(Tutorial.ClearStage1_14, "ClearStage", 14),
        new(Tutorial.CheckEvent, "CheckEvent") { Reward = new(WeaponSummonTicket, 10) },
        new(Tutorial.SummonWeapon, "SummonWeapon", 10),
        new(Tutorial.ChangeWeapon, "ChangeWeapon"),
        new(Tutorial.ClearStage1_16, "ClearStage", 16) { Reward = new(CommandFlag, 1) },
        new(Tutorial.AcheiveOccupation, "AcheiveOccupation", 2),
        new(Tutorial.UpgradeZirer2, "UpgradeZirer2") { Companion = 30 },
        new(Tutorial.ChangeZirer2, "ChangeZirer2") { Companion = 31 },
        new(Tutorial.ClearStage1_18, "ClearStage", 18) { Reward = new(MinePass, 1) },
        new(Tutorial.ClearAncientMine, "ClearAncientMine"),
        new(Tutorial.UpgradeWeapon, "UpgradeWeapon"),
        new(Tutorial.ClearStage1_20, "ClearStage", 20),
        new(Tutorial.UpgradeTerritory, "UpgradeTerritory"),
        new(Tutorial.CheckPedia, "CheckPedia") { Reward = new(AdvanceHorn, 1) },
        new(Tutorial.ClearFront2, "ClearFront", 2),
        new(Tutorial.UpgradeCastle4, "UpgradeCastle", 4),
        new(Tutorial.HatchZirerEgg, "HatchZirerEgg"),
        new(Tutorial.EquipZirer4, "EquipZirer4") { Companion = 80 },
        new(Tutorial.ClearStage1_22, "ClearStage", 22) { Reward = new(RelicCost, 1) },
        new(Tutorial.SummonRelic, "SummonRelic"),
        new(Tutorial.ClearStage1_24, "ClearStage", 24),
        new(Tutorial.UpgradeStat, "UpgradeStat"),
        new(Tutorial.SetNickName, "SetNickName"),
        new(Tutorial.ClearDailyQuest, "ClearDailyQuest"),
        new(Tutorial.ClaimAttendance, "ClaimAttendance") { Reward = new(BountyEnter, 1) },
        new(Tutorial.ClearBounty, "ClearBounty"),
        new(Tutorial.UpgradeGoldAtk2, "UpgradeGoldAtk", s.i_guide_gold_atk_2) { Reward = new(CommandFlag, 1) },
        new(Tutorial.ClearInfiltration, "ClearInfiltration"),
        new(Tutorial.UpgradeGuardianStar, "UpgradeGuardianStar") { Reward = new(ZirerSummonTicket, 10) },
        new(Tutorial.SummonZirer, "SummonZirer", 10),
        new(Tutorial.UpgradeZirer3, "UpgradeZirer3") { Companion = 80 },
        new(Tutorial.EquipZirer5, "EquipZirer5") { Companion = 81 },
        new(Tutorial.ClearStage1_26, "ClearStage", 26) { Reward = new(CoreSummonTicket, 10) },
        new(Tutorial.SummonCore, "SummonCore", 10),
        new(Tutorial.EquipCore, "EquipCore"),
        new(Tutorial.UpgradeLamp, "UpgradeLamp"),
        new(Tutorial.UpgradeGoldAtk3, "UpgradeGoldAtk", s.i_guide_gold_atk_3),
        new(Tutorial.AchieveStat, "AchieveStat", 10),
        new(Tutorial.AcheiveOccupation2, "AcheiveOccupation", 3) { Reward = new(WeaponSummonTicket, 10) },
        new(Tutorial.SummonWeapon2, "SummonWeapon", 10),
        new(Tutorial.WeaponEngraving, "WeaponEngraving") { Reward = new(CoreSummonTicket, 10) },
        new(Tutorial.SummonCore2, "SummonCore", 10),
        new(Tutorial.CoreEngraving, "CoreEngraving"),
        new(Tutorial.ClearStage1_28, "ClearStage", 28) { Reward = new(RelicCost, 1) },
        new(Tutorial.SummonRelic2, "SummonRelic"),
        new(Tutorial.ClearStage1_30, "ClearStage", 30),
        new(Tutorial.BuildCommandCenter, "BuildCommandCenter"),
        new(Tutorial.CheckCommandCenter, "CheckCommandCenter"),
        new(Tutorial.AcheiveOccupation3, "AcheiveOccupation", 4),
        new(Tutorial.ClearStage1_32, "ClearStage", 32),
        new(Tutorial.UpgradeGoldAtk4, "UpgradeGoldAtk", s.i_guide_gold_atk_4) { Reward = new(RelicCost, 1) },
        new(Tutorial.SummonRelic3, "SummonRelic"),
        new(Tutorial.UpgradeJob2, "UpgradeJob", 2),
        new(Tutorial.RerollAbility, "RerollAbility"),
        new(Tutorial.EquipSidebArrow, "EquipSidebArrow") { Reward = new(SkillSummonTicket2_Hunter, 10) },
        new(Tutorial.SummonJob2Skill, "SummonJob2Skill"),
        new(Tutorial.EquipSkill2, "EquipSkill"),
        new(Tutorial.AchieveStat2, "AchieveStat", 30),
    ];

    // csharpier-ignore
    private static QuestInfo[] Cycle(QVGameSetting s, int cycle)
    {
        var attack = Level(s.i_guide_gold_atk_start,
            [s.i_guide_gold_atk_5, s.i_guide_gold_atk_6, s.i_guide_gold_atk_7, s.i_guide_gold_atk_8,
                s.i_guide_gold_atk_9]);
        var health = Level(s.i_guide_gold_hp_start,
            [s.i_guide_gold_hp_1, s.i_guide_gold_hp_2, s.i_guide_gold_hp_3, s.i_guide_gold_hp_4, s.i_guide_gold_hp_5]);
        var defense = Level(s.i_guide_gold_def_start,
            [s.i_guide_gold_def_1, s.i_guide_gold_def_2, s.i_guide_gold_def_3, s.i_guide_gold_def_4,
                s.i_guide_gold_def_5]);
        // The cycles go on beyond the last stage. Whoever has cleared that one can still finish them.
        var stage = Math.Min(StageOf(cycle), Stages.MaxNowStage + 1);
        var attackStep = cycle == 0 ? Tutorial.GoldAtk_ : Tutorial.GoldAtk;
        return
        [
            new(attackStep, "UpgradeGoldAtk", attack) { Reward = new(WeaponSummonTicket, 10) },
            new(Tutorial.SumWea, "SummonWeapon", 10),
            new(Tutorial.GoldHp, "UpgradeGoldHp", health) { Reward = new(CoreSummonTicket, 10) },
            new(Tutorial.SumCor, "SummonCore", 10),
            new(Tutorial.GoldDef, "UpgradeGoldDef", defense) { Reward = new(SkillNormalSummonTicket, 10) },
            new(Tutorial.SumSki, "SummonSkill", 10),
            new(Tutorial.KillMonster, "KillMonster", 30) { Reward = new(ZirerSummonTicket, 10) },
            new(Tutorial.SumElm, "SummonZirer", 10),
            new(Tutorial.ClearStage, "ClearStage", stage) { Reward = new(RelicCost, 3) },
            new(Tutorial.SumRel, "SummonRelic_", cycle == 0 ? 1 : 3),
        ];

        int Level(int start, ReadOnlySpan<int> firstCycles) =>
            cycle < firstCycles.Length ? firstCycles[cycle] : start + s.i_guide_gold_per * cycle;
    }
}
