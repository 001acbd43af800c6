/*
 * Two independent displays share one icon lookup. Announce is a one-off burst coloured and sized
 * by the skill's rank, while OnUpdate polls the buff manager's bit mask and rebuilds the row only
 * when the mask changes. Switching the effects setting off turns the mask to 0, which empties the
 * row, but Announce still plays its sound.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Shows a buff's start over the archer, and keeps a row of the icons of those that run.</summary>
public sealed class BuffBadges : Component
{
    private const float BadgeSpacing = 0.3f;
    private static readonly float[] IconWidthByRank = [0.45f, 0.5f, 0.55f, 0.55f, 0.62f, 0.62f, 0.62f];

    [Wired]
    private SpriteView[] badge = null!;

    [Wired]
    private Particles icon = null!,
        halo = null!,
        hoop = null!,
        sparks = null!;

    /// <summary>A bit for each skill in the row.</summary>
    private ulong shownSkills;

    public void Announce(int skill)
    {
        SoundManager.Instance.Play(
            skill == SkillNumber.MendingWalls ? "SFX/Heal" : "SFX/CastLight",
            Define.Sound.BattleEffect
        );
        if (!SettingPopup.IsOnPlayerAtkEffect)
            return;
        var rank = ArrowData.skillArrowItemDatas[skill - 1].Rank;
        icon.Stop(clear: true);
        // Only ranks from S up restart the halo, so without this stop an earlier one could linger
        // behind a lesser skill.
        halo.Stop(clear: true);
        icon.Sprite = IconOf(skill);
        icon.Width = new Vector2(IconWidthByRank[(int)rank]);
        hoop.Color = sparks.Color = Palette.Grades[(int)rank];
        halo.Sprite = Sprites.Get(rank == Rank.SSS ? "fx_light_wheel" : "fx_burst");
        halo.Color = rank == Rank.SSS ? Color.White : hoop.Color;
        icon.Play();
        hoop.Play();
        sparks.Play();
        if (rank >= Rank.S)
            halo.Play();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var skills = SettingPopup.IsOnPlayerAtkEffect ? BuffManager.Instance.SkillsWithBuffs : 0;
        if (skills == shownSkills)
            return;
        shownSkills = skills;
        var count = Math.Min(BitOperations.PopCount(skills), badge.Length);
        // Clearing the lowest set bit walks the skills in ascending number: mask 0b10100 gives 2,
        // then 4. Skills beyond the last badge are not shown.
        for (var i = 0; i < badge.Length; i++, skills &= skills - 1)
        {
            badge[i].Sprite = i < count ? IconOf(BitOperations.TrailingZeroCount(skills)) : null;
            // Centres the row: three icons sit at -0.3, 0 and 0.3.
            badge[i].Object.LocalPosition = new Vector2((i - (count - 1) / 2f) * BadgeSpacing, 0);
        }
    }

    private static Sprite? IconOf(int skill) => Sprites.Get(ArrowData.skillArrowItemDatas[skill - 1].skillRoundImg);
}
