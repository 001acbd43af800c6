/*
 * Draws one skill card from the state in SkillArrows and SkillSlots; it keeps no skill of its own,
 * so Show has to be called again after a change.
 */
using Engine;

namespace Game.Screens;

/// <summary>The card of a skill as the player has it, with the copies for its next level.</summary>
public sealed class SkillArrowItem : Component
{
    [Wired]
    private CopyGauge copies = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired(".")]
    public ItemCell Cell { get; private set; } = null!;

    public static Sprite? Picture(int index) => Sprites.Get(ArrowData.skillArrowItemDatas[index].skillImg);

    public void Show(int index)
    {
        var level = SkillArrows.Level(index);
        var (grade, band) = (SkillArrows.Grade(index), SkillArrows.Band(index));
        Cell.Picture = Picture(index);
        Cell.Grade = grade.ToString();
        // The mark appears only when the band, whose copies the gauge below counts, differs from
        // the skill's own grade.
        Cell.Mark = band == grade ? null : band.Icon();
        Cell.Amount = LevelText.Of(Math.Max(level, 0));
        // SkillSlots numbers skills from 1, while the index here starts at 0.
        Cell.IsEquipped = SkillSlots.CheckEquipSkill(index + 1);
        Cell.IsLocked = level < 0;
        Cell.IsDeveloping = SkillArrows.IsDeveloping(index);
        copies.Show(SkillArrows.Copies(index, band), SkillArrows.GetGradeUpSkillPeice(level), "{0}/{1}");
    }

    public void Celebrate() => sparks.Play();
}
