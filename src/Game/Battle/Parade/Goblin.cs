using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Turns up once in a chapter and makes fun of everybody. A tap takes its sack; else it gets tired and vanishes.</summary>
public sealed class Goblin : Walker
{
    private const float First = 13,
        Every = 60,
        Stays = 12,
        Tired = 2,
        Place = 8f,
        Near = 0.7f;

    [Wired]
    private Stage field = null!;

    [Wired]
    private SceneObject bubble = null!;

    [Wired]
    private Label seconds = null!;
    private double comes = First,
        leaves;

    public Signal Caught { get; } = new();

    public override void OnStart()
    {
        base.OnStart();
        Hide();
    }

    public override void OnWake()
    {
        Stage = field;
        base.OnWake();
    }

    public bool Catch(Vector2 at)
    {
        if (!IsShown || Vector2.Distance(at, Heart) > Near)
            return false;
        SoundManager.Instance.Play("SFX/Gold_Goblin_kill", Define.Sound.Effect);
        Caught.Raise();
        Vanish();
        return true;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsShown)
        {
            if (Time.Now >= comes)
                Come();
            return;
        }
        var left = (float)(leaves - Time.Now);
        seconds.Number("{0}", MathF.Ceiling(MathF.Max(0, left)));
        if (left <= 0)
            Vanish();
        else if (left < Tired && !IsBusy)
            Act("tired");
        Go(Stage.Speed);
        if (!IsBusy && Stage.Speed < 0.1f)
            figure.PlayUnlessCurrent("doridori", loop: true);
    }

    private void Come()
    {
        (comes, leaves) = (Time.Now + Every, Time.Now + Stays);
        IsShown = true;
        bubble.SetActive(true);
        Appear(field, "goblin", Place, -0.62f);
        bubble.LocalPosition = new Vector2(0, Height + 0.2f);
        bubble.ScaleTo(1, 0.25f, new TweenOptions(Ease.OutBack, Clock.Game, 0.4f), from: 0);
        Act("ground_in");
    }

    private void Vanish()
    {
        field.Effects.Play("Fall", Heart);
        Hide();
    }

    private void Hide()
    {
        IsShown = false;
        bubble.SetActive(false);
    }
}
