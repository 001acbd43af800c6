namespace Game.Battle;

/// <summary>
/// A row of the skill table. One row serves every unit of its species, so it keeps nothing of a cast. Powers are
/// factors on the archer's attack power.
/// </summary>
public abstract class ZirerActiveSkillData : IZirerSkill
{
    private static readonly string[] SoundByElement =
    [
        "SFX/CastFire",
        "SFX/CastWater",
        "SFX/CastEarth",
        "SFX/CastWind",
        "SFX/CastLight",
        "SFX/CastDark",
    ];

    public float CoolTime { get; init; }

    /// <summary>The one power that stands for the skill on a screen; 0 when it deals no damage.</summary>
    public virtual float ShownPower => 0;

    public void Announce(Zirer caster)
    {
        var element = ZirerDatabase.GetZirerType(caster.zirerNum);
        SoundManager.Instance.Play(SoundByElement[(int)element], Define.Sound.BattleEffect);
        ZirerActiveIllustUI.Instance.PlaySequence(caster.zirerNum);
    }

    public abstract void Execute(Zirer caster);

    /// <summary>The sentences that tell what it does for a companion.</summary>
    public abstract IEnumerable<string> Describe(int number);
}
