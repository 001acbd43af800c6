using System.Numerics;
using Engine;

namespace Game;

/// <summary>A shell game. A safe chest doubles the pot, which is the score; the mimic takes it all.</summary>
public sealed class MimicShuffle : MiniGame
{
    private const int StartPot = 100;

    /// <summary>What eight safe rounds make of it.</summary>
    private const int MostPaidPot = StartPot << 8;
    private const float LineY = -1;
    private const float LineHalfWidth = 2.9f;
    private const float TapRadius = 0.85f;
    private const float ArcHeight = 0.55f;
    private const float LiftSeconds = 0.25f;
    private const float RevealSeconds = 1.2f;
    private const float CloseSeconds = 0.35f;
    private const float OpenSeconds = 0.55f;

    private readonly Random random;
    private readonly List<Chest> chests = [];
    private float phaseSeconds;
    private int swapsLeft;
    private Chest upper = null!;
    private Chest lower = null!;
    private Chest picked = null!;

    public MimicShuffle(Random random)
    {
        this.random = random;
        Score = StartPot;
        BeginRound();
    }

    public enum RoundPhase
    {
        Reveal,
        CloseLids,
        Shuffling,
        AwaitPick,
        Opening,
        Deciding,
        Bitten,
    }

    public IReadOnlyList<Chest> Chests => chests;
    public int Round { get; private set; }

    // Nothing hurries the player, so a patient one can double the pot for ever.
    public override decimal GoldFactor => Score > MostPaidPot ? MostPaidPot / (decimal)Score : 1;
    public RoundPhase Phase { get; private set; }

    /// <summary>A chest is back on the line after a swap.</summary>
    public Signal<Chest> Landed { get; } = new();
    public Signal<Chest> Opened { get; } = new();

    public static (int Chests, int Swaps, float SwapSeconds) RulesOf(int round) =>
        (
            Math.Min(5, 3 + (round - 1) / 2),
            Math.Min(21, 5 + 2 * (round - 1)),
            Math.Max(0.16f, 0.5f - 0.045f * (round - 1))
        );

    /// <summary>Opens the nearest chest within reach, once the shuffle has ended.</summary>
    public bool Pick(Vector2 at)
    {
        if (Phase != RoundPhase.AwaitPick || chests.NearestTo(at, TapRadius, chest => chest.Position) is not { } chosen)
            return false;
        picked = chosen;
        Enter(RoundPhase.Opening);
        return true;
    }

    public bool Continue()
    {
        if (Phase != RoundPhase.Deciding || IsOver)
            return false;
        BeginRound();
        return true;
    }

    public void CashOut() => IsOver |= Phase == RoundPhase.Deciding;

    public override void Step(float seconds)
    {
        phaseSeconds += seconds;
        switch (Phase)
        {
            case RoundPhase.Reveal:
                ShowContents(ShareOf(LiftSeconds));
                if (phaseSeconds >= RevealSeconds)
                    Enter(RoundPhase.CloseLids);
                break;
            case RoundPhase.CloseLids:
                ShowContents(1 - ShareOf(CloseSeconds));
                if (phaseSeconds >= CloseSeconds)
                    BeginSwap();
                break;
            case RoundPhase.Shuffling:
                MoveSwap(ShareOf(RulesOf(Round).SwapSeconds));
                break;
            case RoundPhase.Opening:
                picked.Lid = ShareOf(OpenSeconds);
                if (phaseSeconds >= OpenSeconds)
                    RevealPick();
                break;
        }
    }

    private float ShareOf(float seconds) => Math.Min(1, phaseSeconds / seconds);

    private void Enter(RoundPhase phase)
    {
        Phase = phase;
        phaseSeconds = 0;
    }

    private void BeginRound()
    {
        Round++;
        (var count, swapsLeft, _) = RulesOf(Round);
        if (count != chests.Count)
        {
            chests.Clear();
            for (var i = 0; i < count; i++)
                chests.Add(new Chest { X = float.Lerp(-LineHalfWidth, LineHalfWidth, i / (count - 1f)) });
        }
        var mimic = chests[random.Next(count)];
        foreach (var chest in chests)
            chest.HoldsMimic = chest == mimic;
        ShowContents(0);
        Enter(RoundPhase.Reveal);
    }

    private void ShowContents(float share)
    {
        foreach (var chest in chests)
            chest.Lid = chest.Shown = share;
    }

    private void BeginSwap()
    {
        Enter(swapsLeft > 0 ? RoundPhase.Shuffling : RoundPhase.AwaitPick);
        if (swapsLeft == 0)
            return;
        swapsLeft--;
        var first = random.Next(chests.Count);
        var second = random.Next(chests.Count - 1);
        upper = chests[first];
        lower = chests[second >= first ? second + 1 : second];
    }

    private void MoveSwap(float share)
    {
        var eased = share * share * (3 - 2 * share);
        var way = new Vector2((lower.X - upper.X) * eased, MathF.Sin(eased * MathF.PI) * ArcHeight);
        upper.Offset = way;
        lower.Offset = -way * new Vector2(1, 0.6f);
        if (share < 1)
            return;
        (upper.X, lower.X) = (lower.X, upper.X);
        upper.Offset = lower.Offset = Vector2.Zero;
        Landed.Raise(upper);
        Landed.Raise(lower);
        BeginSwap();
    }

    private void RevealPick()
    {
        picked.Shown = 1;
        IsOver = picked.HoldsMimic;
        Score = IsOver ? 0 : Math.Min(2 * Score, int.MaxValue);
        Enter(IsOver ? RoundPhase.Bitten : RoundPhase.Deciding);
        Opened.Raise(picked);
    }

    public sealed class Chest
    {
        public bool HoldsMimic { get; internal set; }
        public Vector2 Position => new Vector2(X, LineY) + Offset;

        /// <summary>From its place on the line, during a swap.</summary>
        public Vector2 Offset { get; internal set; }

        /// <summary>0 is shut, 1 is open.</summary>
        public float Lid { get; internal set; }

        /// <summary>How far its content can be seen, from 0 to 1.</summary>
        public float Shown { get; internal set; }
        internal float X { get; set; }
    }
}
