/*
 * Turns a list of effects into a row of distinct icons. Show gathers them in shown, where Add
 * drops nulls and repeats, then copies them into the fixed slots of icon. The row is rebuilt at
 * each call, so a caller passes the whole list.
 */
using Engine;

namespace Game.Battle;

/// <summary>A row with one icon for each kind of status effect on a boss, in the order of their arrival.</summary>
public sealed class DebuffIcons : Component
{
    private readonly List<Sprite> shown = [];

    [Wired]
    private Image[] icon = null!;

    public void Show(IReadOnlyList<ActiveStatusEffect> effects)
    {
        shown.Clear();
        for (var i = 0; i < effects.Count; i++)
        {
            var data = effects[i].data;
            Add(StatusLook.Of(data.statusEffectType).BarIcon);
            if (data.statusEffectType != StatusEffectType.StatChange)
                continue;
            Add(IconOf(data.statusType1, data.statusRate1));
            Add(IconOf(data.statusType2, data.statusRate2));
            Add(IconOf(data.statusType3, data.statusRate3));
        }
        // Slots past the end of shown are switched off, and icons past the last slot are dropped:
        // with 3 slots and 5 icons, the first 3 appear.
        for (var i = 0; i < icon.Length; i++)
        {
            icon[i].Object.SetActive(i < shown.Count);
            if (i < shown.Count)
                icon[i].Sprite = shown[i];
        }
    }

    /// <summary>
    /// The rate is tested first, so an unused debuff gives null whatever its stat.
    /// </summary>
    private static Sprite? IconOf(StatString stat, float rate) =>
        stat switch
        {
            _ when rate == 0 => null,
            StatString.DamageReduce => Sprites.Get("ui_debuff_icon_11"),
            StatString.AttackSpeed or StatString.MoveSpeed => Sprites.Get("ui_debuff_icon_12"),
            StatString.AttackPower => Sprites.Get("ui_debuff_icon_13"),
            _ => null,
        };

    private void Add(Sprite? sprite)
    {
        if (sprite != null && !shown.Contains(sprite))
            shown.Add(sprite);
    }
}
