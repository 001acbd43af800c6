namespace GameServer;

/// <summary>
/// The made-up players who stand beside the real ones, the same in every region. The setting "server_rivals" 0 turns
/// them off.
/// </summary>
internal sealed class Rivals(Config config)
{
    private const int Count = 3000;

    private static readonly Rival[] Seeded = [.. Enumerable.Range(0, Count).Select(index => new Rival(index))];

    public IReadOnlyList<Rival> All => config.Int("server_rivals", 1) == 0 ? [] : Seeded;

    public Rival? Find(int user) => user < Rival.FirstUser ? null : All.ElementAtOrDefault(user - Rival.FirstUser);
}
