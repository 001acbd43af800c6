using Protocol;

namespace GameServer;

/// <summary>
/// One made-up player. All about it follows from its number and the day: it advances like a real player, at a pace of
/// its own, and starts over after two years, so that there are beginners and veterans on every day.
/// </summary>
internal sealed class Rival(int index)
{
    /// <summary>Far beyond the numbers of real players.</summary>
    public const int FirstUser = 900_000_001;
    public const int Servers = 3;

    private const int CareerDays = 730;
    private const int FirstRaidStage = 32;
    private const int Ranks = 5;

    // What a daily player has reached after so many days. Raid and TrialRaid are the damage of a run.
    // csharpier-ignore
    private static readonly Milestone[] Milestones =
    [
        new(Days: 0,   Stage: 1,    Level: 1,    Raid: 1.7e4,  TrialRaid: 1.7e4,   Power: 100,  Bounty: 1e3,  Gear: 1,  Companions: 1),
        new(Days: 1,   Stage: 58,   Level: 129,  Raid: 2.4e7,  TrialRaid: 1.9e6,   Power: 6e5,  Bounty: 3e6,  Gear: 10, Companions: 12),
        new(Days: 7,   Stage: 179,  Level: 480,  Raid: 6e10,   TrialRaid: 4e9,     Power: 8e8,  Bounty: 5e8,  Gear: 12, Companions: 50),
        new(Days: 30,  Stage: 459,  Level: 990,  Raid: 1.4e13, TrialRaid: 3.4e11,  Power: 7e12, Bounty: 1e11, Gear: 19, Companions: 95),
        new(Days: 90,  Stage: 1089, Level: 1420, Raid: 5e15,   TrialRaid: 1e14,    Power: 1e15, Bounty: 5e13, Gear: 20, Companions: 130),
        new(Days: 180, Stage: 1409, Level: 1650, Raid: 5e16,   TrialRaid: 1e15,    Power: 6e16, Bounty: 2e15, Gear: 22, Companions: 150),
        new(Days: 365, Stage: 2000, Level: 1950, Raid: 5e17,   TrialRaid: 1e16,    Power: 5e17, Bounty: 5e16, Gear: 24, Companions: 170),
    ];

    private static readonly int[] JobStages = [6, 32, 100, 300, 550, 900];

    private enum Trait
    {
        FirstDay = -20,
        Pace,
        Gender,
        Portrait,
        Spending,
        Bow,
        Party,
    }

    public int User => FirstUser + index;
    public string Nickname => RivalNames.All[index];
    public int Server => 1 + index % Servers;
    public int Gender => Pick(Trait.Gender, 2);

    public Profile ProfileOn(int day)
    {
        var (stage, gear) = (StageOn(day), (int)Reached(day, at => at.Gear));
        var vip = (int)(Math.Pow(Chance((int)Trait.Spending), 6) * Math.Min(11, stage / 60.0));
        return new Profile(
            User,
            Nickname,
            Server,
            Gender,
            PortraitOn(day),
            Frame: vip,
            vip,
            Power: ScoreOn(Board.Power, day),
            Level: (int)Reached(day, at => at.Level),
            JobAt(stage),
            stage,
            PlaySeconds: (long)(7200 * Math.Sqrt(DaysPlayed(day)) + 3600 * DaysPlayed(day)),
            Companions: (int)Reached(day, at => at.Companions),
            ConquestAreas: (int)ScoreOn(Board.Conquest, day),
            Bow: 1000 * (1 + Pick(Trait.Bow, 3)) + gear,
            Core: gear - 1,
            Fortress: Math.Max(0, gear - 2),
            Rampart: Math.Max(0, gear - 3),
            [.. Enumerable.Range(0, Wire.PartySize).Select(slot => CompanionIn(slot, stage))]
        );
    }

    public int PortraitOn(int day) =>
        Pick(Trait.Portrait, 2 * Wire.PartySize) is < Wire.PartySize and var slot
            ? 1000 + CompanionIn(slot, StageOn(day))
            : JobAt(StageOn(day));

    /// <param name="season">The week or fortnight of a raid board. Rivals do better in some and skip others.</param>
    public double ScoreOn(Board board, int day, int season = 0)
    {
        var stage = StageOn(day);
        var luck = Chance((int)board + 1000 * season);
        var form = 0.6 + 0.8 * luck;
        if (board.IsRaid()) // raid scores are saved as their logarithm
        {
            var damage = Reached(day, at => board < Board.TrialRaidOdd ? at.Raid : at.TrialRaid);
            return stage < FirstRaidStage || luck < 0.3 ? 0 : Math.Log10(damage * luck);
        }
        return Math.Floor(
            board switch
            {
                Board.Stage => stage,
                Board.Power => Reached(day, at => at.Power) * form,
                Board.Conquest => Math.Clamp((stage - 8) / 6.6 * (0.8 + 0.2 * luck), 0, 300),
                Board.Bounty => Reached(day, at => at.Bounty) * form,
                Board.Trial => Math.Pow(stage, 0.28) * (6 + 2 * luck),
                _ => stage * form,
            }
        );
    }

    private static int JobAt(int stage) => JobStages.Count(needed => stage >= needed);

    private int StageOn(int day) => (int)Reached(day, at => at.Stage) - 1;

    private int CompanionIn(int slot, int stage)
    {
        var species = slot < Ranks ? CompanionTable.RangedSpecies : CompanionTable.MeleeSpecies;
        var rank = Math.Clamp((int)Math.Sqrt(stage / 40.0) - slot % 3 / 2, 0, Ranks - 1);
        return species[(Pick(Trait.Party, species.Length) + 5 * slot) % species.Length] * Ranks + rank;
    }

    /// <summary>The days that a daily player would have needed to get as far. Most rivals play little.</summary>
    private double DaysPlayed(int day) =>
        (day + Pick(Trait.FirstDay, CareerDays)) % CareerDays * (0.001 + 0.45 * Math.Pow(Chance((int)Trait.Pace), 4));

    private double Reached(int day, Func<Milestone, double> value)
    {
        var days = DaysPlayed(day);
        var next = Array.FindIndex(Milestones, milestone => milestone.Days > days);
        var (from, to) = (Milestones[next - 1], Milestones[next]);
        return value(from) * Math.Pow(value(to) / value(from), (days - from.Days) / (to.Days - from.Days));
    }

    private int Pick(Trait trait, int count) => (int)(Chance((int)trait) * count);

    /// <summary>From 0 to below 1, always the same for this rival and topic.</summary>
    public double Chance(int topic) => Chance(index, topic);

    /// <summary>From 0 to below 1, always the same for the two numbers (SplitMix64).</summary>
    public static double Chance(int subject, int topic)
    {
        var bits = ((ulong)subject << 32 | (uint)topic) * 0x9E3779B97F4A7C15;
        bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
        return ((bits ^ bits >> 31) >> 11) / (double)(1L << 53);
    }

    private sealed record Milestone(
        int Days,
        int Stage,
        int Level,
        double Raid,
        double TrialRaid,
        double Power,
        double Bounty,
        int Gear,
        int Companions
    );
}
