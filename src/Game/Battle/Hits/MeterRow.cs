/*
 * Fills one line of the damage meter from a MeterEntry. DamageMeter hands out entries by rank, so
 * a row may get another source at any refresh. Name, icon and colour are looked up through LookOf
 * only when that happens, while the figures are set on each call.
 */
using Engine;

namespace Game.Battle;

/// <summary>One source in the damage meter: its icon, name, amount and share.</summary>
public sealed class MeterRow : Component
{
    [Wired]
    private Image icon = null!;

    [Wired]
    private Slider bar = null!;

    [Wired]
    private Panel fill = null!;

    [Wired]
    private Label sourceName = null!,
        amount = null!,
        share = null!;

    /// <summary>In the order of <see cref="DamageSource"/>.</summary>
    [Wired]
    private Color[] barColors = null!;
    /// <summary>
    /// Null until the first Show, so that the first entry counts as a change.
    /// </summary>
    private MeterSource? shown;

    public void Show(MeterEntry entry, double grandTotal)
    {
        if (shown != entry.Source)
        {
            shown = entry.Source;
            (sourceName.Term, icon.Sprite) = LookOf(entry.Source);
            icon.Enabled = icon.Sprite != null;
            fill.Color = barColors[(int)entry.Source.Source];
        }
        amount.Short(Math.Truncate(entry.Total));
        // For 300 of 1200 the label gets 25 and the bar 0.25. The grand total must be above 0.
        share.Number("{0:1}%", entry.Total / grandTotal * 100);
        bar.Value = (float)(entry.Total / grandTotal);
        Object.SetActive(true);
    }

    /// <summary>
    /// Skill and Sub ids count from 1, so id 3 reads element 2, while Weapon ids index their table
    /// from 0. An id of 0 for Skill, Sub or Dot fails its guard and falls to the last arm, the look
    /// of a normal attack. Power ids count from 0 but their icons from 1: bow 0 takes the icon
    /// ending in 01.
    /// </summary>
    private static (string Term, Sprite? Icon) LookOf(MeterSource source) =>
        source switch
        {
            (DamageSource.Power, var bow) => ($"HeavyAttack{bow}", Sprites.Get($"ui_equip_icon_power_0{bow + 1}")),
            (DamageSource.Skill, > 0 and var skill) => LookOf(ArrowData.skillArrowItemDatas[skill - 1]),
            (DamageSource.Sub, > 0 and var number) => (
                SubArrows.Table[number - 1].name,
                SubArrows.Table[number - 1].icon
            ),
            (DamageSource.Zirer, var number) => (Zirers.NameTerm(number), ZirerImageDataSO.GetGachaSprite(number)),
            (DamageSource.Dot, > 0 and var type) => LookOf(StatusLook.Of((StatusEffectType)type)),
            (DamageSource.Weapon, var skill) => LookOf(ArrowData.weaponSkillDatas[skill]),
            (DamageSource.Click, _) => ("ClickerAttack", Sprites.Get("ui_icon_skill_guild_17")),
            (DamageSource.Perk, var perk) => (
                $"StatEffect{perk}",
                Sprites.Get($"ui_icon_skill_add02_square_{perk:00}")
            ),
            _ => ("NormalAttack", Sprites.Get("ui_icon_attack_range4")),
        };

    private static (string, Sprite?) LookOf(SkillArrowItemData skill) => (skill.NameTerm, Sprites.Get(skill.skillImg));

    private static (string, Sprite?) LookOf(StatusLook status) => (status.Name, status.Icon);

    /// <summary>A bow's skill goes by the bow's name.</summary>
    private static (string, Sprite?) LookOf(WeaponSkillData skill) =>
        (ArrowData.BowOf(skill).NameTerm, Sprites.Get(skill.Icon));
}
