using System.Numerics;
using Engine;

namespace Game;

/// <summary>Fifteen coins to drop onto a shelf with a pile. The score is the value of what is pushed off it.</summary>
public sealed class CoinPusher : MiniGame
{
    public const int PlainValue = 1;
    public const int GemValue = 5;
    public const int JackpotValue = 20;

    private const int PileRows = 3;
    private const int PileColumns = 6;
    private const float PileLeft = -3.5f;
    private const float Radius = 0.24f;
    private const float DropHeight = 3.2f;
    private const float DropIntervalSeconds = 0.25f;
    private const float RunOutSeconds = 4;

    /// <summary>Coins of the pile that fall while it settles count nothing.</summary>
    private const float PileSettleSeconds = 2;

    private readonly Random random;
    private float playedSeconds;
    private float sinceDrop = DropIntervalSeconds;

    public CoinPusher(Random random)
    {
        this.random = random;
        for (var i = 0; i < PileRows * PileColumns; i++)
        {
            var (row, column) = Math.DivRem(i, PileColumns);
            var at = new Vector2(PileLeft, CoinShelf.Top + 0.03f);
            at += Radius * new Vector2(2.15f * column + row % 2, 1 + 2.1f * row);
            Shelf.Add(at, PlainValue, Radius, isOfPile: true);
        }
        Shelf.Collected.Add(Count);
    }

    public CoinShelf Shelf { get; } = new();
    public int DropsLeft { get; private set; } = 15;
    public Signal<CoinShelf.Coin> Scored { get; } = new();

    public bool Drop(float x)
    {
        if (DropsLeft == 0 || sinceDrop < DropIntervalSeconds)
            return false;
        var (value, size) = random.NextSingle() switch
        {
            < 0.1f => (JackpotValue, 1.45f),
            < 0.3f => (GemValue, 1.15f),
            _ => (PlainValue, 1f),
        };
        Shelf.Add(new Vector2(Math.Clamp(x, -3.6f, 2.2f), DropHeight), value, Radius * size);
        DropsLeft--;
        sinceDrop = 0;
        return true;
    }

    /// <summary>It may go on after the end: the machine keeps running, but the score stands.</summary>
    public override void Step(float seconds)
    {
        playedSeconds += seconds;
        sinceDrop += seconds;
        Shelf.Step(seconds);
        IsOver = DropsLeft == 0 && sinceDrop >= RunOutSeconds;
    }

    private void Count(CoinShelf.Coin coin)
    {
        if (IsOver || (coin.IsOfPile && playedSeconds < PileSettleSeconds))
            return;
        Score += coin.Value;
        Scored.Raise(coin);
    }
}
