using Engine;

namespace Game.Battle.Parade;

/// <summary>What the interface shows of a chapter's way: the stage, the boss and the time it stays, and the castle's health.</summary>
public sealed class Duel : Component
{
    private const float ShieldShare = 0.4f,
        Lesson = 0.0043f,
        Blow = 0.03f,
        Heals = 0.004f;

    [Wired("field")]
    private Director director = null!;

    [Wired]
    private Stage field = null!;

    [Wired]
    private StageTitle way = null!;

    [Wired]
    private BossPanel bossPanel = null!;

    [Wired]
    private CastleGauge castleGauge = null!;

    [Wired]
    private PowerNote powerPoint = null!;

    [Wired]
    private ProfileCard profileButton = null!;
    private double power = 8.1246e14;
    private float health = 0.92f,
        experience = 0.6214f;
    private int stage,
        level = 412;

    public override void OnWake()
    {
        base.OnWake();
        director.Opened.Add(Open, this);
        director.Warned.Add(
            () =>
            {
                bossPanel.Warn();
                way.Turn(isChallenge: true);
            },
            this
        );
        director.Came.Add(bossPanel.Open, this);
        director.Came.Add(() => UIManager.Instance.PlayBossMark(), this);
        director.Ended.Add(End, this);
        way.Challenged.Add(director.Challenge, this);
        way.GivenUp.Add(director.GiveUp, this);
        profileButton.ShowPower(power);
        profileButton.ShowLevel(level, experience);
        field.Beaten.Add(Learn, this);
        field.Struck.Add(_ => health = MathF.Max(0.2f, health - Blow), this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        health = MathF.Min(1, health + Heals * Time.Delta);
        castleGauge.Show(health, 3.46e12);
        if (director.Boss is not { } boss)
            return;
        bossPanel.Show((boss.Health - 1 + ShieldShare) / ShieldShare, boss.Health / (1 - ShieldShare));
        bossPanel.Afflict((int)((1 - boss.Health) * 6));
        bossPanel.Clock(director.BossLeft, Director.BossStays);
    }

    private void Open(ParadeData.Chapter chapter)
    {
        // The first chapter is well under way.
        stage = stage == 0 ? 27 : 1;
        way.Show(chapter.Stage, stage);
        way.Turn(isChallenge: false);
    }

    private void End()
    {
        bossPanel.Close();
        way.Turn(isChallenge: false);
        way.Show(director.Chapter.Stage, ++stage);
        powerPoint.Show(power * 1.005, power);
        power *= 1.005;
        profileButton.ShowPower(power);
    }

    private void Learn(Monster beaten)
    {
        if (beaten is Boss)
            bossPanel.Show(0, 0);
        experience += Lesson;
        if (experience >= 1)
        {
            experience -= 1;
            level++;
            SoundManager.Instance.Play("SFX/LevelUp", Define.Sound.Effect);
        }
        profileButton.ShowLevel(level, experience);
    }
}
