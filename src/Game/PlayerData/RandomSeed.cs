using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>
/// Draws whose outcome no restart can change: it hangs on the player, the server and two saved cells, the seed and how
/// often it was drawn from.
/// </summary>
public sealed class RandomSeed(string name, int number) : ICells
{
    private const int DrawsPerSeed = 1000,
        SeedsPerNumber = 100_000;

    public readonly DB_PrefInt Value = new("seed" + name, SeedsPerNumber * number);
    public readonly DB_PrefInt Count = new("seedCnt" + name);

    public IEnumerable<ICell> Cells => [Value, Count];

    /// <summary>From min up to, but not including, end.</summary>
    public int Int(int min, int end) => min + (int)(Draw() * ((long)end - min));

    /// <summary>From min up to, but not including, end.</summary>
    public float Float(float min, float end)
    {
        float drawn = Math.Min((float)Draw(), MathF.BitDecrement(1)); // the nearest float may be 1
        return ((end - min) * drawn) + min;
    }

    private double Draw()
    {
        var player = Identity.Ins;
        var generator = new SubtractiveGenerator(unchecked(player.ServerNumber + SeedOf(player.UserId) + Value.Value));
        for (int i = 0; i < Count.Value; i++)
        {
            generator.Next();
        }
        double drawn = generator.Next();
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
        int next = Value.Value + 1;
        Value.Value = next % SeedsPerNumber == SeedsPerNumber - 1 ? 0 : next;
    }

    private static int SeedOf(string userId) =>
        BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(userId)));
}
