using Engine;

namespace Game.Battle.Parade;

/// <summary>The parade's own draws: every time it is the same play.</summary>
static class Dice
{
    private static Random Source => App.Current.Shared<Cup>().Source;

    /// <summary>From min up to, but without, end.</summary>
    public static int Int(int min, int end) => Source.Next(min, end);

    public static float Float(float min, float max) => min + (max - min) * Source.NextSingle();

    private sealed class Cup
    {
        public Random Source { get; } = new(1);
    }
}
