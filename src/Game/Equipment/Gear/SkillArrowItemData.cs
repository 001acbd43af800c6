using static Game.Define.Skill_info_type;

namespace Game;

/// <summary>A skill arrow. Its number, which slots and the fight use, is its index plus one.</summary>
public sealed record SkillArrowItemData(int Index, Rank Rank, float skillCooltime, Skill_info_type skillType)
{
    // csharpier-ignore
    internal static readonly SkillArrowItemData[] Table =
    [
        new(0,  Rank.D,   25, Buff),
        new(1,  Rank.D,   10, One_target),
        new(2,  Rank.D,   12, Multi_target),
        new(3,  Rank.D,   15, Buff),
        new(4,  Rank.D,   13, One_target),
        new(5,  Rank.D,   12, One_target),
        new(6,  Rank.C,   15, Buff),
        new(7,  Rank.D,   16, One_target),
        new(8,  Rank.D,   15, Buff),
        new(9,  Rank.D,   16, One_target),
        new(10, Rank.A,   8,  One_target),
        new(11, Rank.A,   8,  One_target),
        new(12, Rank.A,   10, One_target),
        new(13, Rank.D,   20, Buff),
        new(14, Rank.D,   23, Buff),
        new(15, Rank.C,   4,  Multi_target),
        new(16, Rank.C,   8,  Multi_target),
        new(17, Rank.C,   12, Multi_target),
        new(18, Rank.C,   10, One_target),
        new(19, Rank.B,   20, Buff),
        new(20, Rank.B,   18, Buff),
        new(21, Rank.D,   20, Buff),
        new(22, Rank.B,   16, Buff),
        new(23, Rank.B,   9,  Multi_target),
        new(24, Rank.B,   9,  Multi_target),
        new(25, Rank.D,   20, Multi_target),
        new(26, Rank.A,   16, Buff),
        new(27, Rank.D,   17, One_target),
        new(28, Rank.D,   20, Multi_target),
        new(29, Rank.A,   15, Multi_target),
        new(30, Rank.S,   16, Buff),
        new(31, Rank.S,   25, Buff),
        new(32, Rank.S,   16, Buff),
        new(33, Rank.S,   20, Buff),
        new(34, Rank.S,   20, Multi_target),
        new(35, Rank.SS,  9,  Multi_target),
        new(36, Rank.SS,  30, Multi_target),
        new(37, Rank.SS,  18, Multi_target),
        new(38, Rank.SS,  23, Multi_target),
        new(39, Rank.SS,  16, Buff),
        new(40, Rank.SSS, 23, Multi_target),
        new(41, Rank.SSS, 23, Buff),
        new(42, Rank.SSS, 23, Multi_target),
        new(43, Rank.SSS, 20, One_target),
        new(44, Rank.SSS, 23, Buff),
        new(45, Rank.SSS, 25, One_target),
        new(46, Rank.SSS, 23, Buff),
        new(47, Rank.SSS, 25, Multi_target),
        new(48, Rank.SSS, 20, Multi_target),
        new(49, Rank.SSS, 13, Multi_target),
    ];

    public string NameTerm { get; } = $"SkillName{Index}";
    public string skillImg { get; } = $"ui_icon_skill{Index}";
    public string skillRoundImg { get; } = $"ui_icon_round_skill{Index}";
}
