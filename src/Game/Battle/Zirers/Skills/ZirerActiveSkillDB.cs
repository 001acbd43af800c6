using Engine;

namespace Game.Battle;

/// <summary>The active skills of the companions, in the order of their species.</summary>
public sealed class ZirerActiveSkillDB
{
    public ZirerActiveSkillData[] ActiveSkills { get; init; } = [];

    /// <summary>What a weapon, by its number, puts in the place of its holder's skill.</summary>
    public Dictionary<int, ZirerActiveSkillData> ByWeapon { get; init; } = [];

    /// <summary>Null below rank SSS.</summary>
    public static ZirerActiveSkillData? Of(int number)
    {
        var table = Assets.Get<ZirerActiveSkillDB>();
        return ZirerDatabase.IsSSS(number)
            ? ZirerWeapons.OverrideOf(number, table.ByWeapon)
                ?? table.ActiveSkills[ZirerDatabase.GetGroupNumber(number)]
            : null;
    }
}
