namespace Game;

/// <summary>Strike while a sweeping cursor is in the middle. Perfect hits break the golem, part by part.</summary>
public sealed class GoldGolemRaid() : TimedGame(duration: 45)
{
    public const int HighestCombo = 5;
    public const float PerfectHalfWidth = 45;
    private const float BarHalfWidth = 300;
    private const float SweepsPerSecond = 2.4f;
    private const float RageSpeedFactor = 2.2f;
    private const float RagePerPerfect = 0.12f;

    /// <summary>More than blind clicks gain by their lucky hits.</summary>
    private const float RageLostPerMiss = 0.04f;
    private const int HitPoints = 10;
    private const int PerfectFactor = 3;
    private const int RageFactor = 2;

    private static readonly int[] HitsToBreak = [12, 16, 22];

    /// <summary>From 0 to 1 the cursor goes right, from 1 to 2 back.</summary>
    private float phase;
    private int hitsOnPart;

    public int BrokenParts { get; private set; }
    public bool IsDefeated => BrokenParts == HitsToBreak.Length;

    /// <summary>The part under attack: arm, body, head. It stays the head when that is broken.</summary>
    public int Target => Math.Min(BrokenParts, HitsToBreak.Length - 1);
    public float TargetHealth => 1 - Math.Min(1, (float)hitsOnPart / HitsToBreak[Target]);
    public int Combo { get; private set; } = 1;
    public FeverMeter Rage { get; } = new(feverSeconds: 5);

    /// <summary>In pixels from the middle of the bar.</summary>
    public float Cursor => BarHalfWidth * (2 * (phase <= 1 ? phase : 2 - phase) - 1);

    public Hit Strike()
    {
        var isRaging = Rage.IsActive;
        var isPerfect = isRaging || Math.Abs(Cursor) <= PerfectHalfWidth;
        Combo = isPerfect ? Math.Min(HighestCombo, Combo + 1) : 1;
        var points = Combo * (BrokenParts + 1) * HitPoints;
        points *= isPerfect ? PerfectFactor : 1;
        points *= isRaging ? RageFactor : 1;
        Score += points;
        Rage.Charge(isPerfect ? RagePerPerfect : -RageLostPerMiss);
        return new Hit(points, isPerfect, isRaging, BrokePart: isPerfect && Damage());
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        phase = (phase + seconds * SweepsPerSecond * (Rage.IsActive ? RageSpeedFactor : 1)) % 2;
        Rage.Step(seconds);
    }

    private bool Damage()
    {
        if (++hitsOnPart < HitsToBreak[Target] || IsDefeated)
            return false;
        hitsOnPart = 0;
        BrokenParts++;
        return true;
    }

    public readonly record struct Hit(int Points, bool IsPerfect, bool IsRaging, bool BrokePart);
}
