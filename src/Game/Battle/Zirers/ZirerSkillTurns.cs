namespace Game.Battle;

/// <summary>
/// Companions cast one at a time, ranged and melee places alternating. The turn moves on only when its holder has cast.
/// </summary>
public sealed class ZirerSkillTurns
{
    /// <summary>Seconds between a companion's taking its turn and its cast.</summary>
    public const float DelaySeconds = 1;

    private readonly List<Zirer> casters = [];
    private int turn;

    public bool IsMyActiveTurn(Zirer unit) => casters.Count > 0 && casters[turn] == unit;

    public void NextActiveTurn() => turn = (turn + 1) % Math.Max(1, casters.Count);

    public void Reset() => turn = 0;

    public void Rebuild(ReadOnlySpan<Zirer?> party)
    {
        casters.Clear();
        foreach (var place in ZirerParty.PlaceOrder)
        {
            if (party[place] is { ActiveSkill: not null } unit)
                casters.Add(unit);
        }
        if (turn >= casters.Count)
            turn = 0;
    }
}
