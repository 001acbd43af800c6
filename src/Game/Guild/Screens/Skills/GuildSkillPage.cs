/*
 * Brings together the skill tiles of a category, the details and research of one skill, and the
 * totals of all active bonuses. Load requests the skills and Show redraws every part from the
 * manager's data. The selected field may be null, which means the first skill of the category;
 * changing the category or starting anew resets it.
 */
using Engine;

namespace Game.Screens;

/// <summary>The skills of one category, the selected one with its research, and the sum of all.</summary>
public sealed class GuildSkillPage : GuildPage
{
    private readonly List<GuildSkillItem> tiles = [];
    private readonly List<StatRow> totalRows = [];

    [Wired]
    private UITabGroup categories = null!;

    [Wired]
    private UITab supportTab = null!;

    [Wired]
    private SceneObject grid = null!;

    [Wired]
    private Template tile = null!,
        total = null!;

    [Wired]
    private Image skillIcon = null!;

    [Wired]
    private Label skillName = null!,
        condition = null!;

    [Wired]
    private StatRow levelRow = null!,
        statRow = null!;

    [Wired]
    private Scroll totals = null!;

    [Wired]
    private GuildResearchPanel research = null!;

    private GuildSkill? selected;

    public override void OnWake()
    {
        base.OnWake();
        categories.OnSelected.Add(_ => SelectFirst(), this);
        App.Current.Focused.Add(_ => Reload(), this);
    }

    protected override void StartAnew() => selected = null;

    protected override void Load() => Guilds.RequestSkills();

    protected override void Show()
    {
        // On the support tab this keeps the skills that are not for combat, on any other tab those
        // that are.
        List<GuildSkill> skills =
        [
            .. GuildSkill.All.Where(skill => skill.IsCombat != (categories.Current == supportTab)),
        ];
        // A selection from the other category is not found here and gives way to the first skill.
        // Each category needs at least one skill, or the index would throw.
        var shown = skills.Find(skill => skill == selected) ?? skills[0];
        tile.ShowEach(skills, tiles, grid, (view, skill) => view.Show(skill, skill == shown, Select));
        // Taken from all skills, so the totals stay the same when the category changes.
        List<GuildSkill> active = [.. GuildSkill.All.Where(skill => Guilds.BonusOf(skill) > 0)];
        total.ShowEach(active, totalRows, totals.Content.Object, ShowTotal);
        ShowDetails(shown);
        research.Show(shown);
    }

    private static void ShowTotal(StatRow row, GuildSkill skill)
    {
        row.Name.Text = GameManager.GetStatName(skill.Stat);
        row.Show(NumberText.SignedPercent(Guilds.BonusOf(skill), 1));
    }

    private void ShowDetails(GuildSkill skill)
    {
        var level = Guilds.GetGuildSkillLevel(skill);
        var isFull = level >= Guilds.GuildSkillMaxLevel;
        skillIcon.Sprite = skill.Icon;
        skillName.Text = statRow.Name.Text = GameManager.GetStatName(skill.Stat);
        condition.Text = Texts.Format("GuildSkillUnlockCondition", skill.RequiredGuildLevel);
        // At level 4 of 10 the row shows 4 and 5; at 10 the second text is empty, as there is no
        // next level.
        levelRow.Show(LevelText.Of(level), isFull ? "" : LevelText.Of(level + 1));
        statRow.Show(Bonus(level), isFull ? "" : StatLimits.NextText(skill.Stat, Bonus(level + 1)));

        // Computes the bonus for a given level, so the current and the next value share one
        // format.
        string Bonus(int at) => NumberText.SignedPercent(skill.PercentAt(at));
    }

    private void SelectFirst()
    {
        // The old selection belongs to the category just left.
        selected = null;
        ShowIfLive();
    }

    private void Select(GuildSkill skill)
    {
        // Redraws the whole page, since the tile marks, the details and the research panel all
        // follow the selection.
        selected = skill;
        Show();
    }
}
