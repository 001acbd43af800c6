/*
 * Draws one skill tile. A skill the guild has not opened is faded under a padlock and shows the
 * guild level it needs; an open one shows its level, the maximum and its bonus. Show binds the
 * skill to the click that Select passes on.
 */
using Engine;

namespace Game.Screens;

public sealed class GuildSkillItem : Component
{
    private const float LockedAlpha = 0.4f;

    [Wired]
    private SceneObject selection = null!,
        padlock = null!,
        clock = null!;

    [Wired]
    private Image picture = null!;

    [Wired]
    private Label title = null!,
        status = null!,
        bonus = null!;

    private Action? select;

    public void Show(GuildSkill skill, bool isSelected, Action<GuildSkill> selected)
    {
        var guilds = GuildManager.Instance;
        var isOpen = guilds.IsOpen(skill);
        select = () => selected(skill);
        selection.SetActive(isSelected);
        padlock.SetActive(!isOpen);
        // The clock marks the skill under research, whether or not it is the selected one.
        clock.SetActive(guilds.ResearchingSkillNo == skill.Number);
        picture.Sprite = skill.Icon;
        picture.Color = Color.White.Fade(isOpen ? 1 : LockedAlpha);
        title.Text = GameManager.GetStatName(skill.Stat);
        status.Text = isOpen
            ? $"{guilds.GetGuildSkillLevel(skill)} / {guilds.GuildSkillMaxLevel}"
            : LevelText.Of(skill.RequiredGuildLevel);
        bonus.Text = isOpen ? NumberText.SignedPercent(guilds.BonusOf(skill)) : "";
    }

    public void Select() => select?.Invoke();
}
