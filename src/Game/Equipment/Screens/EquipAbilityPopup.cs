/*
 * Opens a window on the reroll of one item's potential and, if the item is worn at that moment,
 * has each roll tell the stage that the formation changed.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The window in which the potential of a bow or castle part is rerolled.</summary>
public sealed class EquipAbilityPopup : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Label itemName = null!;

    [Wired]
    private RerollPanel panel = null!;

    public void Open(Gear gear)
    {
        var reroll = GearPotentials.RerollOf(gear);
        if (gear.IsEquipped)
            reroll.Rolled.Add(StageManager.NotifyFormationChanged);
        modal.Open();
        itemName.Text = Texts.Get(gear.NameTerm);
        panel.Show(reroll, LinesOf(Rank.SSS), index => Texts.Format("PotentialFromGrade", GradeWithLine(index)));
    }

    private static int LinesOf(Rank grade) => DB_PlayerGameData.GetEquipAbilityMax((int)grade);

    /// <summary>
    /// Finds the lowest grade that has a line at this index. With line counts of 1, 1 and 2, index
    /// 1 gives the third grade, as 1 &lt; 2 holds there first. The index must stay below the
    /// largest count, or First throws.
    /// </summary>
    private static Rank GradeWithLine(int index) => Enum.GetValues<Rank>().First(grade => index < LinesOf(grade));
}
