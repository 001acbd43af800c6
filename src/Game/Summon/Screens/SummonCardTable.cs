using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>Deals the cards of a summon in rows, as large as their number allows, and turns them in order.</summary>
public sealed class SummonCardTable : Component
{
    private const float SecondsBetweenCards = 0.05f;
    private const float RestSeconds = 0.3f;
    private const float SkippedSeconds = 1;
    private const float LargestScale = 1.4f;

    /// <summary>A hundred skipped cards are spread over a few frames, so that none of them is long.</summary>
    private const int SkippedCardsPerFrame = 15;

    private static readonly Vector2 Pitch = new(102, 134);

    [Wired(".")]
    private Box room = null!;

    [Wired]
    private SceneObject dealt = null!;

    /// <summary>Holds the cards of the top ranks, which leap out above the others.</summary>
    [Wired]
    private SceneObject front = null!;

    [Wired]
    private Template card = null!;

    public void Clear()
    {
        dealt.DestroyChildren();
        front.DestroyChildren();
    }

    public async Task Reveal(List<Prize> prizes, Sprite? cover, bool showsCounts, bool isSkipped, CancellationToken ct)
    {
        var count = prizes.Count;
        var columns = Enumerable.Range(1, count).MaxBy(tried => ScaleFor(count, tried));
        dealt.LocalScale = front.LocalScale = new Vector2(ScaleFor(count, columns));
        foreach (var (i, prize) in prizes.Index())
        {
            var view = card.Create<BaseSummonSlot>(prize.Rank >= Rank.SS ? front : dealt);
            if (prize.Rank == Rank.SS)
                view.Object.Index = 0; // beneath the SSS cards
            view.Object.LocalPosition = PlaceOf(i, count, columns);
            view.Show(prize, showsCounts);
            if (isSkipped)
                view.RevealInstant();
            else
                view.Deal(cover);
            if (i == count - 1)
                break;
            if (!isSkipped)
                await Frames.Delay(Clock.Real, SecondsBetweenCards, ct);
            else if ((i + 1) % SkippedCardsPerFrame == 0)
                await Frames.Next(ct);
        }
        await Frames.Delay(Clock.Real, isSkipped ? SkippedSeconds : BaseSummonSlot.CoveredSeconds + RestSeconds, ct);
    }

    private static int RowsFor(int count, int columns) => (count + columns - 1) / columns;

    private static Vector2 PlaceOf(int index, int count, int columns)
    {
        var (row, column) = Math.DivRem(index, columns);
        var inRow = Math.Min(columns, count - row * columns);
        return Pitch * new Vector2(column - (inRow - 1) / 2f, (RowsFor(count, columns) - 1) / 2f - row);
    }

    private float ScaleFor(int count, int columns)
    {
        var fitting = room.Size / (Pitch * new Vector2(columns, RowsFor(count, columns)));
        return Math.Min(LargestScale, Math.Min(fitting.X, fitting.Y));
    }
}
