using Engine;

namespace Game.Battle.Parade;

/// <summary>Says what comes when: a minute for each chapter, with waves of monsters and at last its boss.</summary>
public sealed class Director : Component
{
    private const float Minute = 60, BossComes = 37, BossLands = 2, Curtain = 56.5f;

    [Wired(".")] private Stage stage = null!;
    private ParadeData data = null!;
    private int number;
    private float time, nextWave;
    private Boss? boss;
    private bool hasWarned;

    public ParadeData.Chapter Chapter => data.Chapters[number];

    /// <summary>Seconds of the chapter that have passed.</summary>
    public float Seconds => time;

    public Signal<ParadeData.Chapter> Opened { get; } = new();

    public override void OnStart()
    {
        base.OnStart();
        data = Assets.Get<ParadeData>();
        Open(atOnce: true);
        for (var i = 0; i < 6; i++) Bring(7.2f + i * 1.05f);
        nextWave = 4;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        time += Time.Delta;
        if (time < BossComes)
        {
            if (time >= nextWave) SendWave();
        }
        else if (!hasWarned)
        {
            hasWarned = stage.IsHalted = true;
        }
        else if (boss == null && time >= BossComes + BossLands)
        {
            boss = stage.BringBoss(Chapter.Boss, 60);
        }
        if (time < Minute) return;
        number = (number + 1) % data.Chapters.Length;
        Open(atOnce: false);
    }

    private void Open(bool atOnce)
    {
        time = 0;
        (boss, hasWarned, stage.IsHalted) = (null, false, false);
        nextWave = 3.5f;
        stage.Show(Chapter, atOnce);
        Opened.Raise(Chapter);
    }

    private void SendWave()
    {
        var count = Chance.Int(5, 8);
        for (var i = 0; i < count; i++) Bring(13.4f + i * Chance.Float(0.4f, 0.75f));
        nextWave = time + Chance.Float(5.5f, 7);
    }

    private void Bring(float x)
    {
        var kind = Chance.Int(0, Chapter.Monsters.Length);
        stage.Bring(Chapter.Monsters[kind], Chapter.Hits[kind], x, Chance.Float(-0.35f, 0.65f), Chance.Int(4, 8));
    }
}
