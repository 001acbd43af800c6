using Engine;

namespace Game.Battle;

/// <summary>
/// What bosses do to the party besides damage: whom they hold still, and which of the archer's stats they cut. Holds
/// may overlap, and none outlasts the fight of its boss.
/// </summary>
public static class BossRestraints
{
    /// <summary>Stand beside the companions' places in the list of those who are held.</summary>
    internal const int Archer = -1;
    internal const int AllCompanions = -2;

    public static bool HoldsArcher => Shared.Held.Contains(Archer);

    internal static bool HasCompanions => Array.Exists(Party, static slot => slot.Value >= 0);

    internal static int[] OccupiedPlaces =>
        [.. Enumerable.Range(0, Party.Length).Where(place => Party[place].Value >= 0)];

    private static DB_PrefInt[] Party => ZirerParty.Slots;
    private static State Shared => App.Current.Shared<State>();

    /// <param name="place">-1 for a companion that a skill has called: only what holds all of them holds it.</param>
    public static bool HoldsCompanion(int place) =>
        Shared.Held.Contains(AllCompanions) || (place >= 0 && Shared.Held.Contains(place));

    /// <param name="who">A companion's place, <see cref="Archer"/> or <see cref="AllCompanions"/>.</param>
    internal static void Hold(this BossSchedule schedule, int who, float seconds)
    {
        var held = Shared.Held;
        held.Add(who);
        schedule.UndoAfter(seconds, () => held.Remove(who));
    }

    /// <summary>Changes temporary layers of the archer's stats until the fight ends.</summary>
    internal static void Weaken(this BossSchedule schedule, Action<PlayerStats> cut)
    {
        var cuts = Shared.Cuts;
        cuts.Add(cut);
        schedule.UndoAtEnd(() => cuts.Remove(cut));
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
    }

    internal static void ApplyCuts(PlayerStats stats)
    {
        foreach (var cut in Shared.Cuts)
            cut(stats);
    }

    private sealed class State
    {
        public List<int> Held { get; } = [];
        public List<Action<PlayerStats>> Cuts { get; } = [];
    }
}

public sealed class BossRestraintStat : PStatCalculator
{
    public override void SumTempStat(PlayerStats stats) => BossRestraints.ApplyCuts(stats);
}
