using Engine;

namespace Game.Battle.Parade;

/// <summary>Says what comes when: a minute for each chapter, with waves of monsters and at last its boss.</summary>
public sealed class Director : Component
{
    /// <summary>In seconds, from the warning on.</summary>
    public const float BossStays = 17;

    private const float Minute = 60,
        BossWarns = 38,
        BossLands = 1.8f,
        LastWave = 5,
        Packs = 46;
    private const string BossMusic = "BGM/Boss";

    /// <summary>The boss has so many for each companion, so that its fight takes about as long in every chapter.</summary>
    private const int BossLives = 10;
    private const int First = 6;

    /// <summary>Neighbours in a wave keep apart.</summary>
    private static readonly float[] lanes = [-0.32f, -0.13f, 0.05f, 0.22f, 0.39f, 0.54f, 0.65f];

    [Wired(".")]
    private Stage stage = null!;
    private ParadeData data = null!;
    private int number,
        lane;
    private float time,
        nextWave,
        warned;

    public ParadeData.Chapter Chapter => data.Chapters[number];
    public Boss? Boss { get; private set; }

    /// <summary>How many seconds the boss is still there.</summary>
    public float BossLeft => BossStays - (time - warned);

    public Signal<ParadeData.Chapter> Opened { get; } = new();

    /// <summary>A boss is about to come; it has come; the fight is over.</summary>
    public Signal Warned { get; } = new();
    public Signal Came { get; } = new();
    public Signal Ended { get; } = new();

    private bool IsDuel => warned > 0;
    private int Next => (number + 1) % data.Chapters.Length;

    public override void OnStart()
    {
        base.OnStart();
        data = Assets.Get<ParadeData>();
        stage.Beaten.Add(
            one =>
            {
                if (one == Boss)
                    End();
            },
            this
        );
        Open(atOnce: true);
        for (var i = 0; i < First; i++)
            Bring(8.4f + i * 0.85f);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        time += Time.Delta;
        if (IsDuel)
            Duel();
        else if (time >= nextWave && time < Minute - LastWave && MathF.Abs(time - BossWarns) > LastWave)
            SendWave();
        else if (Passes(BossWarns))
            Challenge();
        if (Passes(Packs))
            Run(ct => Wardrobe.ChangeOver(Chapter, data.Chapters[Next], ct));
        if (time < Minute)
            return;
        number = Next;
        Open(atOnce: false);
    }

    /// <summary>Calls the boss. The chapter goes on from there.</summary>
    public void Challenge()
    {
        if (IsDuel)
            return;
        (time, warned, stage.IsHalted) = (BossWarns, BossWarns, true);
        Play(BossMusic);
        SoundManager.Instance.Play("SFX/BossArrival", Define.Sound.Effect);
        Warned.Raise();
    }

    public void GiveUp()
    {
        Boss?.Withdraw();
        End();
    }

    private bool Passes(float moment) => time >= moment && time - Time.Delta < moment;

    private void Duel()
    {
        if (Boss == null && time >= warned + BossLands)
        {
            Boss = stage.BringBoss(Chapter.Boss, Chapter.Companions.Count(c => c != "") * BossLives);
            Came.Raise();
        }
        else if (BossLeft <= 0)
        {
            Boss?.Fall();
        }
    }

    private void End()
    {
        if (!IsDuel)
            return;
        (Boss, warned, stage.IsHalted) = (null, 0, false);
        nextWave = time + 2;
        Play(Chapter.Music);
        Ended.Raise();
    }

    private void Open(bool atOnce)
    {
        (time, nextWave) = (0, 3);
        stage.Show(Chapter, atOnce);
        Play(Chapter.Music);
        Opened.Raise(Chapter);
    }

    private static void Play(string music) => SoundManager.Instance.Play(music, Define.Sound.BGM);

    private void SendWave()
    {
        var count = Dice.Int(6, 9);
        for (var i = 0; i < count; i++)
            Bring(stage.Edge + i * Dice.Float(0.7f, 1));
        nextWave = time + Dice.Float(5.5f, 6.5f);
    }

    private void Bring(float x)
    {
        var kind = Dice.Int(0, Chapter.Monsters.Length);
        lane = (lane + 3) % lanes.Length;
        // The second of each chapter is its heavy one.
        stage.Bring(
            Chapter.Monsters[kind],
            Chapter.Hits[kind],
            x,
            lanes[lane] + Dice.Float(-0.06f, 0.06f),
            kind == 1 ? 13 : Dice.Int(4, 7)
        );
    }
}
