/*
 * Opens a panel that lists how many copies of one skill the player holds at each grade.
 */
using Engine;

namespace Game.Screens;

/// <summary>The copies held of one skill, grade by grade.</summary>
public sealed class SkillHaveItemUI : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Label heading = null!;

    [Wired]
    private ItemCell[] grade = null!;

    public void Show(int index)
    {
        modal.Open();
        heading.Text = Texts.Format("HaveItemCount", Texts.Get(ArrowData.skillArrowItemDatas[index].NameTerm));
        foreach (var rank in Enum.GetValues<Rank>())
        {
            // The rank's number picks the cell, so the wired array needs one cell per Rank value,
            // in the order of the enum.
            var cell = grade[(int)rank];
            cell.Picture = SkillArrowItem.Picture(index);
            cell.Grade = rank.ToString();
            cell.Amount = NumberText.Full(SkillArrows.Copies(index, rank));
        }
    }
}
