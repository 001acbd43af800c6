using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A laser or a link of lightning: it thins to nothing and returns to its pool.</summary>
public sealed class ZirerBeam : Component
{
    private const float FadeSeconds = 0.5f;

    private float age;

    /// <summary>Stretches a template that is one unit long between two points.</summary>
    public static void Play(Template beam, Vector2 from, Vector2 to)
    {
        var scale = new Vector2(Vector2.Distance(from, to), 1);
        if (SettingPopup.IsOnZirerArrowEffect)
            ObjectPoolManager.Instance.GetObject(beam, from, (to - from).Angle(), scale);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        age = 0;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        age += Time.Delta;
        if (age < FadeSeconds)
            Object.LocalScale = Object.LocalScale with { Y = 1 - age / FadeSeconds };
        else
            ObjectPoolManager.Instance.ReturnObject(Object);
    }
}
