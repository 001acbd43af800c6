/*
 * Shows one pooled picture above or on a monster. Show sets up a mark and places it once with
 * Follow; from then on OnLateUpdate ages it and calls Follow each frame.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The picture of a status effect on a monster: it pops in, follows its anchor and bobs.</summary>
public sealed class StatusMark : Component
{
    private const float PopSeconds = 0.2f;
    private const float BobHeight = 0.03f;

    [Wired]
    private SpriteView picture = null!;
    private StatusVisuals unit = null!;
    private MarkAnchor anchor;
    private float age;

    internal static StatusMark Show(StatusLook look, StatusVisuals unit)
    {
        var mark = ObjectPoolManager.Instance.GetInActiveObj<StatusMark>(Templates.Find(nameof(StatusMark))!);
        var sprite = look.Mark!;
        mark.picture.Sprite = sprite;
        // Scales to the wanted width and keeps the proportions: a 200 by 100 sprite at width 0.5
        // becomes 0.5 by 0.25.
        mark.picture.Size = sprite.Size * (look.MarkWidth / sprite.Size.X);
        mark.picture.Color = look.MarkColor;
        mark.unit = unit;
        mark.anchor = look.Anchor;
        // A reused mark must start at age 0 and be placed before it is activated, or it would
        // appear full-grown at its old place.
        mark.age = 0;
        mark.Follow();
        mark.Object.SetActive(true);
        return mark;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        age += Time.Delta;
        Follow();
    }

    private void Follow()
    {
        picture.Enabled = SettingPopup.IsOnStatusEffect;
        // A full turn of the sine takes one second.
        Object.Position = unit.PlaceOf(anchor) + new Vector2(0, BobHeight * MathF.Sin(age * MathF.Tau));
        Object.LocalScale = new Vector2(Ease.OutBack.At(MathF.Min(1, age / PopSeconds)));
    }
}
