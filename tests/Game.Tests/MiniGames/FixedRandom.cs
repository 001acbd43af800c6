namespace Game.Tests.MiniGames;

/// <summary>Draws the same share of one again and again.</summary>
internal sealed class FixedRandom(float draw) : Random(1)
{
    public override float NextSingle() => draw;
}
