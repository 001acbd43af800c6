using Engine;

namespace Game;

/// <summary>One of the five sub-arrows, which the archer fires beside the main attack.</summary>
public sealed class SubArrowDetailData
{
    [Names("term")]
    public string name = "";
    public Sprite? icon;

    /// <summary>The damage at level 0, in percent of attack power.</summary>
    public float baseAtkPer;

    /// <summary>Seconds between two shots, for each tier.</summary>
    public float[] cooltime = [];
}

/// <summary>Sub-arrows count from 0 here; the cell of the equipped one holds that number plus one.</summary>
public static class SubArrows
{
    private const int LevelsPerTier = 100;

    public static IReadOnlyList<SubArrowDetailData> Table => Assets.Table<SubArrowDetailData>();

    /// <summary>
    /// The damage at the player's level and tier, in percent of attack power; 0 for an unknown number.
    /// </summary>
    public static float SubArrowDam(int number)
    {
        if (number < 0 || number >= Table.Count)
            return 0;
        var level = DB_PlayerGameData.Ins.subArrowLv[number].Value;
        var tier = DB_PlayerGameData.Ins.subArrowT[number].Value;
        var isInTier = level >= LevelsPerTier * (tier - 1) && level <= LevelsPerTier * tier;
        var growthPerLevel = isInTier ? 0.0001f * tier : 0;
        return Table[number].baseAtkPer * (growthPerLevel * level + 1) + level;
    }
}
