/*
 * Simulates the race and scores the bet. Each Step moves the racers that are still running,
 * re-sorts them, reports those that crossed the line and then decides whether the race is over.
 * Everything rests on the order list: finishers stay fixed at its front, and the others follow by
 * distance. Cheer feeds a fading boost and the spurt meter, which act on the pick alone. Pick must
 * be set before the race can end, since the score is read from it.
 */
using Engine;

namespace Game;

/// <summary>A race of five companions. The player bets on one, and speeds it up by cheering.</summary>
public sealed class GrandPrix : MiniGame
{
    public const float TrackLength = 32;

    private const float WobbleShare = 0.11f;
    private const float CatchUpPerPlace = 0.028f;
    private const float BoostPerCheer = 0.04f;
    /// <summary>
    /// Added to the pick's speed in track units per second, not a factor.
    /// </summary>
    private const float MaxBoost = 1.3f;
    private const float BoostHalfLifeSeconds = 0.5f;
    private const float ChargePerCheer = 0.045f;
    private const float SpurtSpeedFactor = 1.45f;
    private const float PhotoFinishZone = 3.2f;
    private const float PhotoFinishGap = 1;
    private const float PhotoFinishTimeScale = 0.35f;
    private const float WaitForLastSeconds = 6;
    private const int MaxCheerPoints = 300;

    /// <summary>
    /// The slower the form, the higher the odds. The constructor shuffles these over the lanes, so
    /// a lane tells nothing about speed.
    /// </summary>
    private static readonly (float Speed, int Odds)[] Forms =
    [
        (1.92f, 2),
        (1.78f, 3),
        (1.66f, 4),
        (1.55f, 6),
        (1.44f, 8),
    ];

    private readonly List<Racer> order;
    private float raceSeconds;
    /// <summary>
    /// Race time at the first crossing; null until then.
    /// </summary>
    private float? wonAt;
    private float boost;
    private int cheers;
    private bool isPhotoFinish;

    public GrandPrix(Random random)
    {
        var forms = Forms.ToArray();
        random.Shuffle(forms);
        order =
        [
            .. forms.Select(
                (form, lane) =>
                    new Racer(lane, form.Speed, form.Odds, random.Between(0, MathF.Tau), random.Between(0.9f, 1.5f))
            ),
        ];
        Racers = [.. order];
    }

    /// <summary>By lane.</summary>
    public IReadOnlyList<Racer> Racers { get; }

    /// <summary>Those that have finished in their order, then the others by distance.</summary>
    public IReadOnlyList<Racer> Order => order;
    public Racer? Pick { get; set; }
    public FeverMeter Spurt { get; } = new(2.5f);

    /// <summary>The pick's, from 1.</summary>
    public int Place => order.IndexOf(Pick!) + 1;
    public int CheerPoints => Math.Min(cheers, MaxCheerPoints);

    /// <summary>Less than 1 during a photo finish.</summary>
    public float TimeScale => isPhotoFinish && wonAt == null ? PhotoFinishTimeScale : 1;

    public Signal SpurtBegan { get; } = new();
    public Signal PhotoFinishBegan { get; } = new();
    public Signal<Racer> Crossed { get; } = new();

    /// <summary>
    /// Only a win is multiplied by the odds: first at odds of 8 gives 8000, second gives 300 at any
    /// odds.
    /// </summary>
    public static int PointsOf(int place, int odds) =>
        place switch
        {
            1 => 1000 * odds,
            2 => 300,
            3 => 150,
            _ => 50,
        };

    /// <returns>Whether it counted.</returns>
    public bool Cheer()
    {
        // Fails both without a pick and once the pick has finished.
        if (Pick is not { HasFinished: false })
            return false;
        cheers++;
        boost = Math.Min(MaxBoost, boost + BoostPerCheer);
        if (Spurt.Charge(ChargePerCheer))
            SpurtBegan.Raise();
        return true;
    }

    public override void Step(float seconds)
    {
        // Scaled before anything else, so that a photo finish slows the boost's decay and the
        // spurt along with the racers.
        seconds *= TimeScale;
        raceSeconds += seconds;
        // Halves every half second however long the steps are: 1.3 falls to 0.65 after 0.5
        // seconds.
        boost *= MathF.Pow(2, -seconds / BoostHalfLifeSeconds);
        Spurt.Step(seconds);
        // Counted before anyone moves. Finishers fill the front of the list, so this is also the
        // index of the first one still running, and neither the moves nor the sort touch those
        // before it.
        var finished = order.Count(racer => racer.HasFinished);
        for (var place = finished; place < order.Count; place++)
            Run(order[place], place, seconds);
        // Of two that cross in the same step, the one further ahead is first.
        order.Sort(finished, order.Count - finished, Racer.LeaderFirst);
        for (; finished < order.Count && order[finished].HasFinished; finished++)
        {
            wonAt ??= raceSeconds;
            Crossed.Raise(order[finished]);
        }
        WatchForPhotoFinish();
        // Without a winner wonAt is null and the comparison false. Afterwards stragglers get 6
        // seconds of race time, then the places stand as they are.
        IsOver = finished == order.Count || raceSeconds - wonAt > WaitForLastSeconds;
        if (IsOver)
            Score = PointsOf(Place, Pick!.Odds) + CheerPoints;
    }

    private void Run(Racer racer, int place, float seconds)
    {
        // Holds the field together: the leader, place 0, runs 4.2% slower, and the last of five,
        // place 4, runs 7% faster.
        var speed = racer.SpeedAt(raceSeconds) * (1 + CatchUpPerPlace * (place - 1.5f));
        // The boost is added before the spurt multiplies, so cheering during a spurt gains more.
        racer.Speed = racer == Pick ? (speed + boost) * (Spurt.IsActive ? SpurtSpeedFactor : 1) : speed;
        racer.X += racer.Speed * seconds;
    }

    private void WatchForPhotoFinish()
    {
        // With the leader at 29 and the next at 28.2, both conditions hold: past 28.8, and less
        // than 1 apart. It can begin once per race, and only before someone has won.
        var isClose = order[0].X > TrackLength - PhotoFinishZone && order[0].X - order[1].X < PhotoFinishGap;
        if (isPhotoFinish || wonAt != null || !isClose)
            return;
        isPhotoFinish = true;
        PhotoFinishBegan.Raise();
    }

    public sealed class Racer(int lane, float baseSpeed, int odds, float wobblePhase, float wobbleRate)
    {
        public int Lane => lane;
        public int Odds => odds;
        public float X { get; internal set; }
        public float Speed { get; internal set; }
        public bool HasFinished => X >= TrackLength;

        /// <summary>
        /// Compares b with a, so that the greatest distance sorts first.
        /// </summary>
        internal static Comparer<Racer> LeaderFirst { get; } = Comparer<Racer>.Create((a, b) => b.X.CompareTo(a.X));

        internal float SpeedAt(float time) =>
            baseSpeed * (1 + WobbleShare * MathF.Sin(time * wobbleRate + wobblePhase));
    }
}
