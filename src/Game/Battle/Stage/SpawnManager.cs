using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Puts every monster on the field, and keeps them coming in idle farming.</summary>
public sealed class SpawnManager : Singleton<SpawnManager>
{
    [Wired]
    private Template monster = null!,
        chapterBoss = null!;
    private float sinceLastSpawn;
    private double pausedUntil;

    /// <summary>Above 0, it replaces the stage's limit on living monsters, and so the size of its wave.</summary>
    public int GlobalMaxMonsterCount { get; set; }

    /// <summary>Above 0, it replaces the stage's seconds from one idle monster to the next.</summary>
    public float GlobalSpawnDelay { get; set; }

    private int MaxMonsters => GlobalMaxMonsterCount > 0 ? GlobalMaxMonsterCount : StageData.Of(Stages.Now).MaxMonsters;

    private static ChapterMonsterCompositionSO Roster => Assets.Get<ChapterMonsterCompositionSO>();

    private float SpawnDelay =>
        FeverSystem.Instance.Phase is { SpawnSeconds: > 0 and var seconds } ? seconds
        : GlobalSpawnDelay > 0 ? GlobalSpawnDelay
        : Stages.Now switch
        {
            < 10 => 0.3f,
            < 30 => 0.2f,
            _ => 0.15f,
        };

    public static Wait FieldCleared(CancellationToken ct) => Frames.Until(static () => Monsters.Living.Count == 0, ct);

    /// <summary>Removes every monster at once, the dying too.</summary>
    public static void ClearAllStageMonsters()
    {
        foreach (var enemy in Monsters.OnField.ToArray())
            enemy.ForceDisable();
    }

    /// <summary>Stops every monster and lets it dissolve.</summary>
    public static void DisableAllMonsters()
    {
        foreach (var enemy in Monsters.Living.ToArray())
            enemy.StartDissolve();
    }

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, () => pausedUntil = 0, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var stage = StageManager.Instance;
        sinceLastSpawn += Time.Delta;
        if (
            stage.stageType != Stage_type.Idle
            || stage.IsFading
            || Time.Now < pausedUntil
            || sinceLastSpawn < SpawnDelay
        )
            return;
        sinceLastSpawn %= SpawnDelay; // the rest counts, or most frame rates would bring fewer monsters than others
        if (Monsters.Living.Count < MaxMonsters)
            MonsterSpawn(StageData.Of(Stages.Now).SelectMonster(Chance.Int(1, StageData.TotalWeight + 1)));
    }

    /// <summary>One monster as idle farming brings it.</summary>
    public void MonsterSpawn(int number) => SpawnOfWave(number, Stages.Now, SpawnPlaces.Random(), isChallenge: false);

    public void SpawnChallengeMonster() => SpawnFormation(StageData.Of(Stages.Now).Wave(MaxMonsters), Stages.Now);

    /// <summary>A challenge wave, or what a boss summons, as strong as at that stage.</summary>
    public void SpawnFormation(IEnumerable<(int Number, int Count)> wave, int stage)
    {
        foreach (var (number, offset) in Formation.Of(wave))
            SpawnOfWave(number, stage, SpawnPlaces.At(offset), isChallenge: true);
    }

    /// <summary>The stage's elite, or every tenth stage's boss. Outside a fever, idle monsters then wait.</summary>
    public void SpawnBossOrElite()
    {
        if (!FeverSystem.Instance.IsFever)
            pausedUntil = Time.Now + StatManager.Instance.Stats.Final(StatString.IdleWaveDelay);
        var rank = Stages.HasStageBoss(Stages.Now) ? Monster_rank.Boss : Monster_rank.Elite;
        SpawnLeader(Roster.Leader(Stages.Now), Roster.LeaderNumber(Stages.Now), rank);
    }

    public void SpawnChapterBoss()
    {
        var chapter = Stages.ChapterOf(Stages.Now);
        SpawnLeader(Roster.GetChapter(chapter).ChapterBoss, chapter, Monster_rank.Chapter);
    }

    /// <summary>Sets a monster up, with full health. It stands still until <see cref="Enemy.StartAttack"/>.</summary>
    public Enemy Place(
        MonsterEntry entry,
        int number,
        Monster_rank rank,
        in MonsterPower power,
        Vector2 at,
        bool hasBossBar
    )
    {
        var template = entry.Template ?? (entry.SkillGroup == null ? monster : chapterBoss);
        var enemy = ObjectPoolManager.Instance.Get<Enemy>(template, at);
        var entity = enemy.monsterEntity;
        entity.monster_Rank = rank;
        entity.monsterNumber = number;
        entity.superArmor = rank != Monster_rank.Normal;
        entity.controlImmun = false;
        enemy.isBoss = hasBossBar;
        enemy.SetScale(
            rank switch
            {
                Monster_rank.Elite => Enemy.EliteScale,
                Monster_rank.Boss => Enemy.StageBossScale,
                _ => Vector2.One,
            }
        );
        enemy.SetLook(entry);
        entity.ResetStat();
        SetStats(entity.Stats, power, MonsterTypes.Of(entry.Type));
        enemy.InitStatus();
        return enemy;
    }

    private static void SetStats(CharacterStats stats, in MonsterPower power, Info_Monster_type type)
    {
        Set(StatString.AttackPower, power.Base.AtkPower, power.AttackBonus);
        Set(StatString.MaxHp, power.Base.Hp, power.HealthBonus);
        Set(StatString.Defense, power.Base.Defense);
        Set(StatString.MonsterDefense, type.defenceNum);
        Set(StatString.MonsterDefenseM, type.defenceMultiNum);
        stats.GetStat(StatString.AttackRange).MultModifier = power.RangeBonus;
        stats.hp = stats.MaxHp;

        void Set(StatString key, double value, double bonus = 0)
        {
            var stat = stats.GetStat(key);
            stat.Value = value;
            stat.MultModifier = bonus;
        }
    }

    private void SpawnOfWave(int number, int stage, Vector2 at, bool isChallenge)
    {
        var entry = Roster.GetEntryByFlatId(number);
        var rank = entry.Type >= Monster_type.MeleeBoss ? Monster_rank.Boss : Monster_rank.Normal;
        var power = MonsterFormulas.OfWave(stage, rank, entry.Type, isChallenge);
        Place(entry, number, rank, power, at, hasBossBar: false).StartAttack();
    }

    private void SpawnLeader(MonsterEntry entry, int number, Monster_rank rank)
    {
        var power = MonsterFormulas.OfLeader(Stages.Now, rank, entry.Type);
        Place(entry, number, rank, power, SpawnPlaces.Boss(), hasBossBar: true).StartAttack();
        UIManager.Instance.PlayBossMark();
    }
}
