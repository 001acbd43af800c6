using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Walks up to the castle, strikes at it, and falls after so many hits.</summary>
public class Monster : Walker
{
    private const float FlashFades = 7,
        KnockFades = 9,
        Pause = 1.5f,
        Gone = 0.5f;

    [Wired]
    private HealthBar health = null!;
    private int lives,
        left;
    private DamageText? number;
    private float pace,
        knock;
    private double nextBlow,
        strikes,
        nextStagger,
        fell;

    public bool IsStanding { get; private set; }
    public string Hit { get; private set; } = "";

    /// <summary>How many shots fly towards it.</summary>
    public int Coming { get; set; }

    /// <summary>What flies towards it will be enough.</summary>
    public bool IsDoomed => Coming >= left;
    public float Health => (float)left / lives;

    protected virtual float Reach => 6.2f;

    /// <summary>How long it lies there before it falls apart.</summary>
    protected virtual float Lies => 0.55f;

    /// <summary>How white it gets when it is hit.</summary>
    protected virtual float Flashes => 0.9f;

    public void Enter(Stage on, string name, string hit, float x, float lane, int lives)
    {
        Appear(on, name, x, lane);
        (Hit, this.lives, left, IsStanding) = (hit, lives, lives, true);
        pace = Dice.Float(0.62f, 0.8f);
        knock = Coming = 0;
        nextBlow = strikes = 0;
        health.Object.SetActive(false);
        health.Object.LocalPosition = new Vector2(0, Height + 0.12f);
    }

    /// <summary>Takes a hit from the left.</summary>
    public void Suffer(int hits)
    {
        if (!IsStanding)
            return;
        left -= hits;
        figure.Flash = Flashes;
        if (left <= 0)
        {
            Fall();
            return;
        }
        Smart();
    }

    /// <summary>Shows what a hit cost. Hits in quick succession share a number, which grows.</summary>
    public void Count(double amount, bool critical)
    {
        if (number?.Grow(this, amount, critical) == true)
            return;
        number = Stage.Number();
        number.Show(Stage, this, amount, critical);
    }

    public void Fall()
    {
        if (!IsStanding)
            return;
        (left, fell, knock) = (0, Time.Now, 1.6f);
        Retire();
        Act("dead");
        Stage.Fell(this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        figure.Flash = MathF.Max(0, figure.Flash - FlashFades * Time.Delta);
        X += knock * Time.Delta;
        knock -= knock * MathF.Min(1, KnockFades * Time.Delta);
        if (!IsStanding)
            Lie();
        else if (X > Reach + Lane * 0.4f)
            Go(-pace);
        else
            Fight();
    }

    protected void Rise() => IsStanding = true;

    /// <summary>Nobody shoots at it any more.</summary>
    protected void Retire()
    {
        IsStanding = false;
        health.Object.SetActive(false);
    }

    /// <summary>Shows that it hurts.</summary>
    protected virtual void Smart()
    {
        health.Object.SetActive(true);
        health.Share = Health;
        if (Time.Now < nextStagger || strikes > 0)
            return;
        nextStagger = Time.Now + 0.7;
        knock = 1.1f;
        Act("beshot");
    }

    private void Fight()
    {
        Go(0);
        if (strikes > 0 && Time.Now >= strikes)
        {
            strikes = 0;
            Stage.Strike(this);
        }
        if (IsBusy || Time.Now < nextBlow)
            return;
        strikes = Time.Now + Act("attack") * 0.5;
        nextBlow = strikes + Pause;
    }

    private void Lie()
    {
        Drift();
        var share = ((float)(Time.Now - fell) - Lies) / Gone;
        Fade(Math.Clamp(share, 0, 1));
        if (share >= 1)
            Stage.Leave(this);
    }
}
