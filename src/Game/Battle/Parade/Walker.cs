using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Somebody on the road, which rolls on beneath them. Their feet keep to it.</summary>
public abstract class Walker : Component
{
    /// <summary>Slower than this nobody lifts a foot.</summary>
    private const float Standing = 0.08f;

    [Wired]
    protected Skeleton figure = null!;

    [Wired]
    private SpriteView shadow = null!;
    private float stride;
    private double busyUntil;

    public float X { get; protected set; }
    public float Lane { get; protected set; }

    /// <summary>Where shots strike it.</summary>
    public Vector2 Heart => Object.Position + new Vector2(0, Height * 0.45f);

    /// <summary>In units.</summary>
    protected float Height { get; private set; }
    protected Stage Stage { get; set; } = null!;

    /// <summary>It does something that has to end first.</summary>
    protected bool IsBusy => Time.Now < busyUntil;

    /// <summary>Nobody moves before they have a part.</summary>
    public override void OnWake()
    {
        base.OnWake();
        Enabled = Stage != null;
    }

    /// <summary>Whether anybody is there.</summary>
    protected bool IsShown
    {
        get => figure.Object.ActiveSelf;
        set
        {
            figure.Object.SetActive(value);
            shadow.Object.SetActive(value);
        }
    }

    protected void Appear(Stage on, string name, float x, float lane)
    {
        (Stage, X, Lane, Enabled) = (on, x, lane, true);
        var data = Skeletons.Get(name);
        figure.Data = data;
        (figure.Flash, figure.Dissolve, figure.Speed, figure.Color) = (0, 0, 1, Color.White);
        stride = figure.GroundSpeed("walk");
        Height = (data?.Height ?? 100) / 100;
        shadow.Size = new Vector2(0.3f + 0.55f * (data?.Size.X ?? 100) / 100, 0.22f);
        shadow.Color = shadow.Color with { A = 0.5f };
        busyUntil = 0;
        Stand();
    }

    /// <summary>Goes on by so many units of road a second; negative ones to the left.</summary>
    protected void Go(float pace)
    {
        if (IsBusy)
            pace = 0;
        Drift(pace);
        if (IsBusy)
            return;
        var walks = MathF.Abs(pace) > Standing;
        figure.PlayUnlessCurrent(walks ? "walk" : "idle", loop: true);
        figure.Speed = walks && stride > 0 ? MathF.Abs(pace) / stride : 1;
    }

    /// <summary>Goes where the road takes it.</summary>
    protected void Drift(float pace = 0)
    {
        X += (pace - Stage.Speed) * Time.Delta;
        Stand();
    }

    /// <summary>Plays an animation to its end, and tells how long that takes.</summary>
    protected float Act(string animation)
    {
        figure.Speed = 1;
        if (figure.Play(animation, loop: false) == null)
            return 0;
        var length = figure.Length(animation);
        busyUntil = Time.Now + length;
        return length;
    }

    protected void Fade(float share)
    {
        figure.Dissolve = share;
        figure.Color = Color.White.Fade(1 - share * share);
        shadow.Color = shadow.Color with { A = 0.5f * (1 - share) };
    }

    protected virtual void Stand() => Object.LocalPosition = Road.At(X, Lane);
}
