using Engine;

namespace Game.Battle.Parade;

/// <summary>Says what comes when: a minute for each chapter, with waves of monsters and at last its boss.</summary>
public sealed class Director : Component
{
    private const float Minute = 60, BossWarns = 38, BossLands = 1.8f, LastWave = 5, BossStays = 17;
    private const int BossLives = 120, First = 6;

    [Wired(".")] private Stage stage = null!;
    private ParadeData data = null!;
    private int number;
    private float time, nextWave, warned;

    public ParadeData.Chapter Chapter => data.Chapters[number];
    public Boss? Boss { get; private set; }

    /// <summary>How long the boss is still there, as a share of its time.</summary>
    public float BossTime => 1 - (time - warned) / BossStays;

    public Signal<ParadeData.Chapter> Opened { get; } = new();

    /// <summary>A boss is about to come; it has come; the fight is over.</summary>
    public Signal Warned { get; } = new();
    public Signal Came { get; } = new();
    public Signal Ended { get; } = new();

    private bool IsDuel => warned > 0;

    public override void OnStart()
    {
        base.OnStart();
        data = Assets.Get<ParadeData>();
        stage.Beaten.Add(one =>
        {
            if (one == Boss) End();
        }, this);
        Open(atOnce: true);
        for (var i = 0; i < First; i++) Bring(8.4f + i * 0.85f);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        time += Time.Delta;
        if (IsDuel) Duel();
        else if (time >= nextWave && time < Minute - LastWave && MathF.Abs(time - BossWarns) > LastWave) SendWave();
        else if (time >= BossWarns && time - Time.Delta < BossWarns) Challenge();
        if (time < Minute) return;
        number = (number + 1) % data.Chapters.Length;
        Open(atOnce: false);
    }

    /// <summary>Calls the boss, if there is still time for it.</summary>
    public void Challenge()
    {
        if (IsDuel || time > BossWarns + 1) return;
        (warned, stage.IsHalted) = (time, true);
        Warned.Raise();
    }

    public void GiveUp()
    {
        Boss?.Withdraw();
        End();
    }

    private void Duel()
    {
        if (Boss == null && time >= warned + BossLands)
        {
            Boss = stage.BringBoss(Chapter.Boss, BossLives);
            Came.Raise();
        }
        else if (BossTime <= 0)
        {
            Boss?.Fall();
        }
    }

    private void End()
    {
        if (!IsDuel) return;
        (Boss, warned, stage.IsHalted) = (null, 0, false);
        // Whoever called the boss early has the rest of the minute for more monsters.
        time = MathF.Max(time, BossWarns + 1);
        nextWave = time + 2;
        Ended.Raise();
    }

    private void Open(bool atOnce)
    {
        (time, nextWave) = (0, 3);
        stage.Show(Chapter, atOnce);
        Opened.Raise(Chapter);
    }

    private void SendWave()
    {
        var count = Chance.Int(5, 8);
        for (var i = 0; i < count; i++) Bring(13.6f + i * Chance.Float(0.45f, 0.8f));
        nextWave = time + Chance.Float(5, 6);
    }

    private void Bring(float x)
    {
        var kind = Chance.Int(0, Chapter.Monsters.Length);
        // The second of each chapter is its heavy one.
        stage.Bring(Chapter.Monsters[kind], Chapter.Hits[kind], x, Chance.Float(-0.35f, 0.65f), kind == 1 ? 6 : Chance.Int(2, 5));
    }
}
