namespace Game;

public static partial class Define
{
    /// <summary>The grade of an item.</summary>
    public enum Rank
    {
        D,
        C,
        B,
        A,
        S,
        SS,
        SSS,
    }

    /// <summary>Whom a skill arrow affects, as the skill screen tells it.</summary>
    public enum Skill_info_type
    {
        Buff,
        One_target,
        Multi_target,
    }
}
