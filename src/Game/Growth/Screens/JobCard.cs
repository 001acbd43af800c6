/*
 * Fills a card for one job tier. The attack row compares the percentages of two tiers, while the
 * scene, icon, name, feature and skills follow the second tier alone.
 */
using Engine;

namespace Game.Screens;

/// <summary>A job's clothes and what it brings.</summary>
public sealed class JobCard : Component
{
    [Wired]
    private ArcherScene scene = null!;

    [Wired]
    private Image tierIcon = null!;

    [Wired]
    private Label jobName = null!;

    [Wired]
    private StatRow attack = null!,
        feature = null!;

    [Wired]
    private Image[] skill = null!;

    [Wired]
    private Label[] skillName = null!;

    /// <param name="from">The tier to compare the attack with; with the same one, it stands alone.</param>
    public void Show(int from, int tier)
    {
        scene.Show(tier);
        tierIcon.Sprite = Jobs.IconOf(tier);
        jobName.Text = JobTexts.NameOf(tier);
        attack.Show(NumberText.Percent(Jobs.AttackPercentOf(from)), NumberText.Percent(Jobs.AttackPercentOf(tier)));
        // The feature row appears up to tier 2, with one text for tier 1 and another for tier 2.
        // Its texts are still set when it is hidden.
        feature.Object.SetActive(tier <= 2);
        feature.Name.Text = tier == 1 ? Texts.Get("JobReward1") : Texts.Get("SubArrowUnlock");
        feature.Show(Texts.Get("JobFeatureOpens"));
        for (var i = 0; i < skill.Length; i++)
        {
            // A tier's skills lie side by side in the table: if the first is 6, the second image
            // shows entry 7. Each image needs an entry and a label of the same index.
            var arrow = ArrowData.skillArrowItemDatas[Jobs.FirstSkillOf(tier) + i];
            skill[i].Sprite = Sprites.Get(arrow.skillImg);
            skillName[i].Text = Texts.Get(arrow.NameTerm);
        }
    }
}
