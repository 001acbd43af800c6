using Engine;

namespace Game;

public enum HatchState
{
    Feeding,
    Hatching,
    Ready,
    Ended,
}

/// <summary>
/// Three eggs, one after another. Each is fed food, soap and toys (materials 0 to 2), hatches by the device's clock,
/// and holds a companion.
/// </summary>
public static class Hatching
{
    public const int Eggs = 3;
    public const int Materials = 3;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The current egg's index; after the end, the last one's.</summary>
    public static int EggIndex => Math.Clamp(Data.eventHatchLevel.Value, 0, Eggs - 1);
    public static HatchEgg Egg => Assets.Table<HatchEgg>()[EggIndex];
    public static long SecondsLeft => Data.eventHatchTime.Value - QVTime.GetEpochTime();

    public static HatchState State =>
        Data.eventHatchLevel.Value >= Eggs ? HatchState.Ended
        : Data.eventHatchTime.Value < 1 ? HatchState.Feeding
        : SecondsLeft > 0 ? HatchState.Hatching
        : HatchState.Ready;

    /// <summary>The feedings that the egg needs of each material.</summary>
    public static int Goal => Data.GetHatchGoalCount();

    public static int Owned(int material) => Data.eventHatchMoney[material].Value;

    public static int Fed(int material) => Data.eventHatchGoal[material].Value;

    public static bool CanFeed(int material) =>
        State != HatchState.Ended && Owned(material) > 0 && Fed(material) < Goal;

    public static bool Feed(int material)
    {
        if (!CanFeed(material))
            return false;
        Data.eventHatchMoney[material].Value--;
        Data.eventHatchGoal[material].Value++;
        StartIfFed();
        Announce();
        return true;
    }

    public static void StartIfFed()
    {
        if (State != HatchState.Feeding || Data.eventHatchGoal.Any(fed => fed.Value < Goal))
            return;
        Data.eventHatchTime.Value = QVTime.GetEpochTime() + Egg.Hours * TimeSpan.SecondsPerHour;
        Announce();
    }

    /// <summary>Gives the companion and begins the next egg; materials that are left over are lost.</summary>
    public static Reward? Collect()
    {
        if (State != HatchState.Ready)
            return null;
        var companion = new Reward(MoneyVisualType.Zirer, 1, Zirers.GetRandomZirerNum(Egg.Rank));
        if (Rewards.Pay(companion).Count == 0)
            return null;
        Data.SetNextHatch();
        Data.eventHatchLevel.Value++;
        Data.eventHatchTime.Value = 0;
        Announce();
        return companion;
    }

    internal static void Announce()
    {
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventHatchChange);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventHatchMoneyChange);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventHatchMissionChange);
        GlobalEventModule.EmitEvent(EventProgress.Changed);
    }
}

internal sealed class HatchReminder() : ReminderSource(ReminderKind.EggHatched)
{
    public override long SecondsLeft => Hatching.SecondsLeft;
}
