namespace Game;

public static partial class Define
{
    /// <summary>Whom a skill arrow affects, as the skill screen tells it.</summary>
    public enum Skill_info_type
    {
        Buff,
        One_target,
        Multi_target,
    }
}
