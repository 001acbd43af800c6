using Engine;

namespace Game.Battle;

/// <summary>
/// Companions cast one at a time, ranged and melee places alternating. The turn moves on when its holder has cast, or
/// could have for some seconds but saw no monster.
/// </summary>
public sealed class ZirerSkillTurns
{
    /// <summary>Seconds between a companion's taking its turn and its cast.</summary>
    public const float DelaySeconds = 1;

    private const float PatienceSeconds = 3;

    private readonly List<Zirer> casters = [];
    private int turn;
    private double turnStart;

    public bool IsMyActiveTurn(Zirer unit) => casters.Count > 0 && casters[turn] == unit;

    public void NextActiveTurn()
    {
        turn = (turn + 1) % Math.Max(1, casters.Count);
        turnStart = Time.Now;
    }

    /// <summary>For a holder without a monster.</summary>
    /// <param name="readySince">When its cooldown was over.</param>
    public void PassOn(double readySince)
    {
        if (Time.Now >= Math.Max(turnStart, readySince) + PatienceSeconds)
            NextActiveTurn();
    }

    public void Reset()
    {
        turn = 0;
        turnStart = Time.Now;
    }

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
