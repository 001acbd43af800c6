using Engine;

namespace Game;

/// <summary>What a monster starts with: base stats, and what is added to their multipliers.</summary>
public readonly record struct MonsterPower(
    MonsterStatData Base,
    double AttackBonus = 0,
    double HealthBonus = 0,
    float RangeBonus = 0
);

/// <summary>How strong each rank of monster is at a stage.</summary>
public static class MonsterFormulas
{
    private const double EliteAttack = 2;
    private const double EliteHealth = 3;
    private const double BossAttack = 4;
    private const double BossHealth = 10;
    private const double ChallengeHealth = 1.2;

    private static MonsterStatSO Stats => Assets.Get<MonsterStatSO>();

    /// <summary>A monster of idle farming, of a challenge wave, or one that a boss summons.</summary>
    public static MonsterPower OfWave(int stage, Monster_rank rank, Monster_type type, bool isChallenge)
    {
        var row = Stats.GetMonsterStatData(stage);
        var health = ServerHealth(stage) is > 0 and var fromServer ? fromServer : row.Hp;
        return Typed(Ranked(row with { Hp = health * (isChallenge ? ChallengeHealth : 1) }, rank), rank, type);
    }

    /// <summary>The stage's elite, stage boss or chapter boss.</summary>
    public static MonsterPower OfLeader(int stage, Monster_rank rank, Monster_type type) =>
        Typed(Ranked(Stats.GetMonsterStatData(stage), rank), rank, type);

    public static MonsterStatData Ranked(MonsterStatData row, Monster_rank rank) =>
        rank switch
        {
            Monster_rank.Elite => new(row.AtkPower * EliteAttack, row.Defense, row.Hp * EliteHealth),
            Monster_rank.Boss => new(row.AtkPower * BossAttack, row.Defense, row.Hp * BossHealth),
            _ => row,
        };

    /// <summary>
    /// Adds the type's share. A boss's rank stands in for it; a chapter boss has the range of its skills.
    /// </summary>
    public static MonsterPower Typed(MonsterStatData stats, Monster_rank rank, Monster_type type)
    {
        var info = MonsterTypes.Of(type);
        // Ranged monsters of one kind stop at different distances, so that they don't hide each other.
        var spread = type is Monster_type.Mage or Monster_type.Archer ? Chance.Float(0, 1) : 0;
        var range = rank == Monster_rank.Chapter ? 0 : info.attack_range - 1 - spread;
        return rank == Monster_rank.Boss
            ? new MonsterPower(stats, RangeBonus: range)
            : new MonsterPower(stats, info.atk_scale, info.hp_scale, range);
    }

    /// <summary>The server can tune the first two chapters; 0 leaves the table's health.</summary>
    private static int ServerHealth(int stage) =>
        Stages.ChapterOf(stage) switch
        {
            0 => QVGameSetting.Ins.i_e_hp_c1[stage % Stages.StagePerChapter],
            1 => QVGameSetting.Ins.i_e_hp_c2[stage % Stages.StagePerChapter],
            _ => 0,
        };
}
