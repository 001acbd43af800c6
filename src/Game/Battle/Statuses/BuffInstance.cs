namespace Game.Battle;

/// <summary>One timed buff on the archer.</summary>
/// <param name="number">The skill's, companion's or perk's number.</param>
/// <param name="effect">Kept as it was at the start, so that the end takes back exactly that.</param>
public sealed class BuffInstance(Buff_Type type, int number, int effectNum, BuffEffect effect)
{
    public Buff_Type buff_Type => type;
    public int buffNum => number;
    public int effectNum { get; } = effectNum;
    public BuffEffect Effect => effect;

    /// <summary>Only a skill's buffs have these two.</summary>
    public SkillInstance? skillInstance { get; init; }
    public string effectType { get; init; } = "";

    /// <summary>Seconds left.</summary>
    public float duration { get; set; }

    /// <summary>The shots that are left of a buff that counts them; the archer spends them.</summary>
    public int Charges { get; set; } = effect.Charges;

    public string buffID =>
        field ??= type switch
        {
            Buff_Type.PlayerSkill => $"P{number}{Own}{effectType}",
            Buff_Type.Perk => $"P{number}StatPerkBuff{Own}",
            _ => $"E{ZirerDatabase.GetGroupNumber(number)}PassiveBuff{Own}",
        };

    private string Own => effectNum == 0 ? "" : $"Own{effectNum}";
}
