namespace Game;

/// <summary>How a mission's count and goal are written.</summary>
public enum MissionUnit
{
    Number,

    /// <summary>A number that stops at the goal.</summary>
    UpToGoal,

    /// <summary>A stage index from 0, written as chapter and stage.</summary>
    Stage,

    /// <summary>An index into the armor's growth steps, written as tier and stars. Counts as met or not.</summary>
    ArmorStep,
}

/// <summary>What has to reach a goal before a building can be upgraded.</summary>
public sealed record BuildingMission(
    string Term,
    string Icon,
    Func<DB_PlayerGameData, int> Count,
    MissionUnit Unit = MissionUnit.Number
)
{
    // csharpier-ignore-start
    internal static readonly BuildingMission
        Quests = new("CommandCenterMissionLock", "icon_quest", data => data.nowQuestNum.Value, MissionUnit.UpToGoal),
        Opening = new("PopupUnlockQuest", "icon_quest", data => data.nowQuestNum.Value, MissionUnit.UpToGoal),
        Days = new("AttendanceReach", "icon_clock", data => data.tPlayDay.Value + 1, MissionUnit.UpToGoal),
        Entries = new("ArchivesMission", "item_tactics_book", _ => Archives.DictionaryCount()),
        CastleLevel = new("ExtractorMission", "icon_castle", data => data.castleLevel.Value),
        Goblins = new("MineMission", "item_goblin_slave", data => data.goblinSlave.Value),
        BountyKills = new("MagicShopRefineryMissionNew", "item_bounty_enter", CountBountyKills),
        Stage = new("ClearStageGoal", "icon_map", data => data.clearStage.Value, MissionUnit.Stage),
        StageCount = new("BarracksMission", "icon_map", data => data.clearStage.Value + 1),
        Armor = new("NeedArmorGrade", "armor_1", _ => ArmorPiece.LowestStepIndex, MissionUnit.ArmorStep),
        TopSkills = new("TrainingHallMissionNew", "item_job_book", CountTopSkills),
        SummonLevel = new("SpiritHouseMission", "item_zirer_summon_ticket", data => data.zirerSummonLevel.Value + 1),
        MineFloors = new("BlackMarketMission", "item_mine_pass", data => data.mineClear.Value),
        Conquests = new("CommandCenterMission", "icon_conquest", data => data.GetConquestClearCount()),
        CoreLevels = new("MagicCircuitMission", "core_A", data => data.coreLv.Sum(level => level.Value)),
        RelicLevel = new("LabMission", "item_cube_energy", data => data.relicSummonLevel.Value + 1);
    // csharpier-ignore-end

    private static int CountTopSkills(DB_PlayerGameData data) => data.skill7HaveCount.Count(held => held.Value >= 0);

    // A hunt that was never played holds -1.
    private static int CountBountyKills(DB_PlayerGameData data) =>
        Math.Max(data.bountyGoldBestKill.Value, 0) + Math.Max(data.bountyDiaBestKill.Value, 0);
}
