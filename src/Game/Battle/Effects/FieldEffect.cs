using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A pooled picture of a skill on the field, with its sound. It returns by itself, and at a restart.</summary>
public sealed class FieldEffect : Component
{
    /// <summary>Drawn for a radius of 1. Only these parts follow the real one.</summary>
    [Wired]
    private SceneObject? area;

    /// <summary>Drawn one unit long. It thins to nothing over the effect's life.</summary>
    [Wired]
    private SceneObject? ray;

    private double start;
    private double nextShake;

    public float lifeSeconds { get; set; } = 1.3f;

    [Names("sound")]
    public string sound { get; set; } = "";
    public CameraShake shake { get; set; }

    /// <summary>It shakes the camera after every so many seconds; 0 for once, at its start.</summary>
    public float shakeSeconds { get; set; }

    /// <returns>Null without a template.</returns>
    public static FieldEffect? Play(Template? template, Vector2 at, float radius = 0)
    {
        if (template == null)
            return null;
        var effect = ObjectPoolManager.Instance.Get<FieldEffect>(template, at);
        effect.Begin(radius > 0 ? radius : 1);
        return effect;
    }

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, Return, this);
    }

    public void StretchTo(Vector2 end)
    {
        var way = end - Object.Position;
        ray!.LocalAngle = way.Angle();
        ray.LocalScale = new Vector2(way.Length(), 1);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var share = (float)(Time.Now - start) / lifeSeconds;
        if (shakeSeconds > 0 && Time.Now >= nextShake)
            Shake();
        if (share >= 1)
            Return();
        else
            ray?.LocalScale = ray.LocalScale with { Y = 1 - share * share };
    }

    private void Begin(float radius)
    {
        start = Time.Now;
        area?.LocalScale = new Vector2(radius);
        for (var i = 0; i < Object.Children.Count; i++)
            Object.Children[i].SetActive(SettingPopup.IsOnPlayerAtkEffect);
        if (sound != "")
            SoundManager.Instance.Play(sound, Define.Sound.BattleEffect);
        nextShake = start + shakeSeconds;
        if (shakeSeconds == 0)
            Shake();
    }

    private void Shake()
    {
        Battlefield.Instance.Shakes.ShakeCamera(shake);
        nextShake += shakeSeconds;
    }

    private void Return() => ObjectPoolManager.Instance.ReturnObject(Object);
}
