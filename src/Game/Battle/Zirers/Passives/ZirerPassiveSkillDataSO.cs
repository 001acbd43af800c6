using Engine;

namespace Game.Battle;

/// <summary>The passives of the companions. Each is a list of effects.</summary>
public sealed class ZirerPassiveSkillDataSO
{
    /// <summary>Of every species at ranks B and A.</summary>
    public PassiveEffect[][] Common { get; init; } = [];

    /// <summary>From rank S on, in the order of the species.</summary>
    public PassiveEffect[][] BySpecies { get; init; } = [];

    /// <summary>What a weapon, by its number, puts in the place of its holder's passive.</summary>
    public Dictionary<int, PassiveEffect[]> ByWeapon { get; init; } = [];

    public static bool IsCommon(int number) => ZirerDatabase.GetZirerRank(number) < ZirerRank.S;

    public static PassiveEffect[] Of(int number)
    {
        var table = Assets.Get<ZirerPassiveSkillDataSO>();
        return IsCommon(number)
            ? table.Common[(int)ZirerDatabase.GetZirerRank(number)]
            : ZirerWeapons.OverrideOf(number, table.ByWeapon) ?? table.BySpecies[ZirerDatabase.GetGroupNumber(number)];
    }
}
