using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The timed fight for the next job tier.</summary>
public sealed class JobChallenge : SpecialBattle
{
    private const double OneHitKillFactor = 5;

    private readonly JobBossDataGroup group = Assets.Get<JobBossDataGroup>();
    private readonly int tier = Jobs.Tier;

    public override Sp_stage_type Kind => Sp_stage_type.JobChallenge;
    public override string Title => Texts.Get("JobChangeChallenge");
    public override float? Seconds => Data.Timer;
    public override CastleEntrance Entrance => new(StartX: -8);
    public override bool CanEnter => tier < group.JobBossDataList.Length;
    public override bool PaysKills => true;

    private JobUpgradeBossDataSO Data => group.JobBossDataList[tier];

    public override async Task<BattleEnd> Fight(CancellationToken ct)
    {
        await BossWarning.Instance.Play(ct);
        StartClockAfterIntro(ct).Forget();
        if (tier == 0)
            await JumpIn(Data.JobBossSpawnList[0], ct);
        else
            SpawnAll();
        return await WinWhenFieldIsCleared(ct);
    }

    public override void End(BattleEnd end)
    {
        DB_PlayerGameData.Ins.nextTrialPower.Value = IsWon ? 0 : StageManager.PowerForNextTry;
        Guide.Mark(GuideMark.TapHint, isOn: false);
        ShowOutcomeIn(new CharacterPopupArgs(CharacterTab.Job, IsPromoted: IsWon));
    }

    protected override void PayWin()
    {
        Guide.Mark(GuideMark.TapHint, isOn: false); // there is nothing left to shoot at while the boss falls
        Jobs.Promote();
    }

    private async Task StartClockAfterIntro(CancellationToken ct)
    {
        await Frames.Delay(Clock.Game, Data.IntroTime, ct);
        DungeonUI.Instance.StartDungeonTimer();
    }

    private void SpawnAll()
    {
        // The end of the boss's entrance lets the archer shoot again.
        if (Data.JobBossSpawnList[0].Rank == Monster_rank.Boss)
            Battlefield.Instance.player.ForceStopAttack();
        foreach (var data in Data.JobBossSpawnList)
        {
            for (var i = 0; i < data.SpawnCount; i++)
                Spawn(data, PlaceOf(data)).StartAttack();
        }
    }

    private async Task JumpIn(JobBossSpawnData data, CancellationToken ct)
    {
        var from = CameraController.FromView(group.FirstBossStartViewport);
        var to = CameraController.FromView(group.FirstBossEndViewport);
        var boss = (Boss)Spawn(data, from);
        boss.SetActiveTree(false);
        // Nobody shoots at it until it has made its entrance.
        boss.DeleteFromList();
        boss.SetActiveCollider(false);
        boss.Figure.Play("jump_attack1_1", loop: false);
        await Tween
            .Value(boss.Object, 0, 1, group.FirstBossJumpDuration, Fly, new TweenOptions(Ease.Linear, Clock.Game))
            .Finished(ct);
        SharedEffects.Instance.Play(Templates.Find("effects/Landing")!, to);
        SoundManager.Instance.Play("SFX/Roar", Define.Sound.Effect);
        Battlefield.Instance.Shakes.ShakeCameraLarge();
        await Frames.Delay(Clock.Game, boss.Play("jump_attack1_2", loop: false), ct);
        boss.AddToList();
        boss.SetActiveTree(true);
        Guide.Mark(GuideMark.TapHint, isOn: true);

        // Only the picture rises, so that the shadow stays on the road.
        void Fly(float share)
        {
            boss.Object.Position = Vector2.Lerp(from, to, share);
            boss.Figure.Shift = new Vector2(
                0,
                4 * group.FirstBossJumpHeight * share * (1 - share) / boss.Object.LocalScale.Y
            );
        }
    }

    private static Vector2 PlaceOf(JobBossSpawnData data) =>
        data.SpawnCenter ? Assets.Get<SpawnDataSO>().BossSpawnCenter
        : data.Rank == Monster_rank.Elite ? SpawnPlaces.Random()
        : SpawnPlaces.Boss();

    private static Enemy Spawn(JobBossSpawnData data, Vector2 at)
    {
        var entry = Assets.Get<ChapterMonsterCompositionSO>().GetEntryByFlatId(data.MonsterNumber);
        entry = entry with { SkillGroup = data.SkillGroup, DiesSilently = true };
        var attack = data.OneHitKill ? StatManager.Instance.Stats.MaxHp * OneHitKillFactor : data.AttackPower;
        var power = MonsterFormulas.Typed(new MonsterStatData(attack, data.Defense, data.MaxHp), data.Rank, entry.Type);
        var isAlone = data is { Rank: Monster_rank.Boss, SpawnCount: 1 };
        var boss = SpawnManager.Instance.Place(entry, data.MonsterNumber, data.Rank, power, at, hasBossBar: isAlone);
        boss.monsterEntity.controlImmun = true;
        // As a multiplier, since the base value would stay with the pooled monster.
        var speed = boss.monsterEntity.Stats.GetStat(StatString.MoveSpeed);
        if (data.MoveSpeed > 0)
            speed.MultModifier = data.MoveSpeed / speed.Value - 1;
        return boss;
    }
}
