/*
 * Turns summons and dungeon clears into materials for the current egg. Summon missions compare a
 * running total with a goal that rises at each claim, while dungeon missions bank clears and spend
 * one per claim. CountClears fills that bank from the handler that Start registers, and Claim
 * moves the result into the materials that Hatching feeds to the egg.
 */
using Engine;

namespace Game;

/// <summary>Six missions that earn the egg's materials: 0 to 2 count summons, 3 to 5 dungeon clears.</summary>
public static class HatchMissions
{
    public const int Count = 6;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static bool CountsSummons(int mission) => mission < Hatching.Materials;

    /// <summary>
    /// Missions 1 and 4 both give material 1.
    /// </summary>
    public static int MaterialOf(int mission) => mission % Hatching.Materials;

    public static long Progress(int mission) =>
        mission switch
        {
            0 => Data.weaponSummonAllExp.Value,
            1 => Data.coreSummonAllExp.Value,
            2 => Data.skillSummonAllExp.Value,
            _ => Data.eventHatchMissionCount[mission].Value,
        };

    /// <summary>
    /// With a base of 100, a first step of 10 and a growth of 5, one earlier claim makes the goal
    /// 125 and PreviousGoal 110. A dungeon mission needs one banked clear.
    /// </summary>
    public static long Goal(int mission) => CountsSummons(mission) ? Hatching.Egg.SummonGoal(Claims(mission) + 1) : 1;

    /// <summary>Where the mission's gauge begins.</summary>
    public static long PreviousGoal(int mission) =>
        CountsSummons(mission) ? Hatching.Egg.SummonGoal(Claims(mission)) : 0;

    public static bool CanClaim(int mission) =>
        Hatching.State != HatchState.Ended && Progress(mission) >= Goal(mission);

    /// <summary>Whether the egg still needs what a claim gives. Materials that are left over are lost.</summary>
    public static bool IsWorthClaiming(int mission)
    {
        var material = MaterialOf(mission);
        // Stricter than CanClaim, which also allows claims while the egg hatches or is ready.
        // Materials already owned count as fed: 6 fed and 4 owned fill a goal of 10.
        return Hatching.State == HatchState.Feeding
            && CanClaim(mission)
            && Hatching.Fed(material) + Hatching.Owned(material) < Hatching.Goal;
    }

    public static bool Claim(int mission)
    {
        if (!CanClaim(mission))
            return false;
        // Summon totals are never lowered here; the claim count moves the goal instead. A banked
        // clear is used up, so three clears allow three claims.
        if (CountsSummons(mission))
            Data.eventHatchMissionClaim[mission].Value++;
        else
            Data.eventHatchMissionCount[mission].Value--;
        Data.eventHatchMoney[MaterialOf(mission)].Value++;
        Hatching.Announce();
        return true;
    }

    /// <summary>Counts won or swept runs of any dungeon; floors count from 0.</summary>
    public static void CountClears(Sp_stage_type dungeon, int floor, int clears)
    {
        int? mission = dungeon switch
        {
            Sp_stage_type.Infiltration => 3,
            Sp_stage_type.Front => 4,
            Sp_stage_type.Mine => 5,
            _ => null,
        };
        // The ended state needs its own test, because Egg still returns the last egg then.
        if (mission == null || Hatching.State == HatchState.Ended || floor < Hatching.Egg.Floor)
            return;
        Data.eventHatchMissionCount[mission.Value].Value += clears;
        Hatching.Announce();
    }

    private static int Claims(int mission) => Data.eventHatchMissionClaim[mission].Value;

    internal sealed class Start : Starter
    {
        public override void Begin(SceneObject life) =>
            Dungeons.Cleared.Add(result => CountClears(result.Dungeon.Kind, result.Floor, result.Runs), life);
    }
}
