using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>
/// A random source that restarting cannot reroll. Its outcome depends only on the player, the server and two saved
/// cells: the seed and the number of draws.
/// </summary>
public sealed class RandomSeed(string name, int number) : ICells
{
    private const int DrawsPerSeed = 1000;
    private const int SeedsPerNumber = 100_000;

    public readonly DB_PrefInt Value = new("seed" + name, SeedsPerNumber * number);
    public readonly DB_PrefInt Count = new("seedCnt" + name);

    public IEnumerable<ICell> Cells => [Value, Count];

    /// <summary>A random integer from min (inclusive) to end (exclusive).</summary>
    public int Int(int min, int end) => min + (int)(Draw() * ((long)end - min));

    /// <summary>A random number from min (inclusive) to end (exclusive).</summary>
    public float Float(float min, float end)
    {
        var drawn = Math.Min((float)Draw(), MathF.BitDecrement(1)); // the nearest float may be 1
        return (end - min) * drawn + min;
    }

    private double Draw()
    {
        var player = Identity.Ins;
        var generator = new SubtractiveGenerator(unchecked(player.ServerNumber + SeedOf(player.UserId) + Value.Value));
        for (var i = 0; i < Count.Value; i++)
            generator.Next();
        var drawn = generator.Next();
        Advance();
        return drawn;
    }

    private void Advance()
    {
        if (Count.Value < DrawsPerSeed)
        {
            Count.Value++;
            return;
        }
        Count.Value = 0;
        var next = Value.Value + 1;
        Value.Value = next % SeedsPerNumber == SeedsPerNumber - 1 ? 0 : next;
    }

    private static int SeedOf(string userId) =>
        BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(userId)));
}
