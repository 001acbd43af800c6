namespace Game.Battle;

/// <summary>An active skill, as the unit that casts it sees it.</summary>
public interface IZirerSkill
{
    /// <summary>In seconds, before awakening and cooldown reduction.</summary>
    float CoolTime { get; }

    /// <summary>The cast begins: its cut-in and its sound.</summary>
    void Announce(Zirer caster);

    /// <summary>The cast lands, half an attack animation later. The caster has a living target.</summary>
    void Execute(Zirer caster);
}
