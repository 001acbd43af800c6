/*
 * Builds the note that explains a bow's heavy attack or its unique skill. Both methods take the
 * battle data from ArrowData and put its numbers into translated templates, whose keys come from
 * the bow's kind or the skill's number. OfUniqueSkill returns null for a bow without such a skill,
 * so callers have to handle that.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Picture, name and description of something that a bow does, with the numbers that the fight uses.</summary>
public sealed record SkillNote(string Icon, string Name, string Text)
{
    public static SkillNote OfHeavyAttack(WeaponItemData bow)
    {
        // Text keys use the kind as it is, the icon one more: kind 0 takes HeavyAttack0 and
        // ui_equip_icon_power_01.
        var kind = (int)bow.Kind;
        var attack = ArrowData.HeavyAttack(bow);
        return new(
            $"ui_equip_icon_power_0{kind + 1}",
            Texts.Get($"HeavyAttack{kind}"),
            Texts.Format(
                $"HeavyAttack{kind}Info",
                NumberText.Decimal(attack.damagePer),
                attack.bounceTimes,
                NumberText.Decimal(100 * PlayerHits.HeavyBounceShare)
            )
        );
    }

    /// <summary>Only the three SSS bows of each kind have one.</summary>
    public static SkillNote? OfUniqueSkill(WeaponItemData bow)
    {
        if (bow.Rarity != (int)Rank.SSS || ArrowData.WeaponSkill(bow) is not { } skill)
            return null;
        // A status effect that is no StatusCountSkillData counts as 1, so one that holds for 3
        // seconds gives its name, 3 and 1.
        var (status, seconds, count) = skill switch
        {
            StackSummonSkillData summon => ("", summon.summonHoldingTime, summon.summonMaxTimes),
            StatusEffectSkillData effect => (
                Texts.Get(StatusLook.Of(effect.statusEffectType).Name),
                effect.statusHoldingTime,
                (effect as StatusCountSkillData)?.shotMaxTimes ?? 1
            ),
            _ => ("", 0f, 1),
        };
        var term = $"WeaponSkill{skill.num}";
        // Values are filled in by position, so their order is part of the contract with the
        // translated texts.
        var words = Texts.Format(
            term + "Info",
            NumberText.Decimal(skill.effectPer),
            NumberText.Decimal(skill.damagePer),
            status,
            NumberText.Decimal(seconds),
            count
        );
        var cooldown = skill.cooltime > 0 ? Texts.Format("ZirerCooldown", NumberText.Decimal(skill.cooltime)) : "";
        return new(skill.Icon, Texts.Get(term), Phrases.Sentences(words, cooldown));
    }
}
