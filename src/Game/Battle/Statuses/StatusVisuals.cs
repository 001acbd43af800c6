using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The tint, the marks and the bursts by which one monster's status effects show.</summary>
internal sealed class StatusVisuals(Enemy unit)
{
    /// <summary>Figures are multiplied by their tint. At full strength a poisoned one would be a plain green shape.</summary>
    private const float TintStrength = 0.55f;

    private readonly StatusMark?[] marks = new StatusMark?[(int)StatusEffectType.PosionSec + 1];

    public Vector2 PlaceOf(MarkAnchor anchor) =>
        anchor switch
        {
            MarkAnchor.Chest => unit.AimPoint,
            MarkAnchor.Head => unit.HeadPoint,
            _ => unit.Object.Position,
        };

    /// <summary>The effect of the lowest priority number tints the unit and adds its mark. Older marks stay.</summary>
    public void Show(List<ActiveStatusEffect> effects)
    {
        StatusLook? look = null;
        var priority = StatusEffectData.NeverShown;
        foreach (var effect in effects)
        {
            if (effect.data.effectPriority >= priority)
                continue;
            priority = effect.data.effectPriority;
            look = StatusLook.Of(effect.Type);
        }

        unit.Figure.Color = Color.Lerp(Color.White, look?.Tint ?? Color.White, TintStrength);
        if (look?.Mark != null)
            marks[(int)look.Type] ??= StatusMark.Show(look, this);
    }

    public void RemoveMark(StatusEffectType type)
    {
        // When the scene ends, the marks and their pool may have gone first.
        if (marks[(int)type] is { } mark && mark.IsAlive() && ObjectPoolManager.HasInstance)
            ObjectPoolManager.Instance.ReturnObject(mark.Object);
        marks[(int)type] = null;
    }

    public void RemoveMarks()
    {
        for (var type = 0; type < marks.Length; type++)
            RemoveMark((StatusEffectType)type);
    }

    public void PlayBurst(StatusEffectType type)
    {
        if (SettingPopup.IsOnStatusEffect && StatusLook.Of(type).Burst is { } burst)
            SharedEffects.Instance.Play(burst, unit.AimPoint);
    }
}
