using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Stands on the castle's deck, aims and shoots. In a fever the arrows come in threes.</summary>
public sealed class Archer : Component
{
    private const float Calm = 0.85f, Fevered = 0.4f;

    [Wired] private Skeleton figure = null!;
    private Stage stage = null!;
    private double nextShot, release;
    private int arrows;

    public void Join(Stage on, string look)
    {
        stage = on;
        figure.SetSkin(look.Split(' '));
        figure.Play("jump", loop: false);
        figure.Queue("aiming", loop: true);
        nextShot = Time.Now + 0.9;
    }

    /// <summary>Shoots so many arrows at once.</summary>
    public void Volley(int count)
    {
        arrows += count;
        nextShot = 0;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (release > 0 && Time.Now >= release) Release();
        if (Time.Now < nextShot || stage.Foe() == null) return;
        nextShot = Time.Now + (stage.HasFever ? Fevered : Calm);
        release = Time.Now + 0.04;
        figure.Play("attack", loop: false);
        figure.Queue("aiming", loop: true);
    }

    private void Release()
    {
        release = 0;
        var from = figure.Bone("point") ?? Object.Position;
        var count = arrows + (stage.HasFever ? 3 : 1);
        for (var i = 0; i < count && stage.Foe() is { } foe; i++)
        {
            stage.Shoot("Arrow", from + new Vector2(0, i % 3 * 0.05f), foe, Chance.Float(0.35f, 0.6f) + i * 0.07f);
        }
        arrows = 0;
    }
}
