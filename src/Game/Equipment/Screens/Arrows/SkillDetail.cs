/*
 * Describes one skill: the card preview, its name, target type and cooldown, then the texts that
 * SkillTexts composes. Show builds a new SkillTexts each time, so the numbers are read afresh.
 */
using Engine;

namespace Game.Screens;

/// <summary>The selected skill beside the grid: what it does now, and what its two upgrades add.</summary>
public sealed class SkillDetail : Component
{
    [Wired]
    private Label skillName = null!,
        skillType = null!,
        cooldown = null!,
        description = null!;

    /// <summary>
    /// Both arrays run in parallel: row 0 is the first upgrade and row 1 the second.
    /// </summary>
    [Wired]
    private Label[] upgradeLevel = null!,
        upgrade = null!;

    [Wired]
    public SkillArrowItem Preview { get; private set; } = null!;

    public void Show(int index)
    {
        var skill = ArrowData.skillArrowItemDatas[index];
        var texts = new SkillTexts(index);
        Preview.Show(index);
        skillName.Text = Texts.Get(skill.NameTerm);
        skillType.Text = skill.skillType switch
        {
            Skill_info_type.Buff => Texts.Get("TargetBuff"),
            Skill_info_type.One_target => Texts.Get("TargetSingle"),
            _ => Texts.Get("TargetMultiy"),
        };
        cooldown.Text = Texts.Format("SecondsShort", NumberText.Decimal(skill.skillCooltime));
        description.Text = texts.Description;
        ShowUpgrade(0, SkillLevels.FirstUpgradeLevel, texts.FirstUpgrade);
        ShowUpgrade(1, SkillLevels.SecondUpgradeLevel, texts.SecondUpgrade);

        // The upgrade text is shown whether or not the level is reached; only the sign and the
        // color differ. A skill at exactly the required level counts as reached, and a locked one,
        // whose level is below 0, does not.
        void ShowUpgrade(int row, int level, string text)
        {
            var isReached = SkillArrows.Level(index) >= level;
            var sign = isReached ? "icon_done" : "lock";
            upgradeLevel[row].Text = $"<sprite name=\"{sign}\"> {Texts.Format("SkillFromLevel", level)}";
            upgrade[row].Text = text;
            upgrade[row].Color = isReached ? Palette.Cream : Palette.Quiet;
        }
    }
}
