using System.Numerics;
using Engine;

namespace Game;

/// <summary>An endless run over rocks, ever faster, after a goblin who is a little slower. Units are metres.</summary>
public sealed class GoblinChase(Random random) : MiniGame
{
    private const float StartSpeed = 8;
    private const float TopSpeed = 20;
    private const float Acceleration = 0.15f;
    private const float JumpSpeed = 8.5f;
    private const float Gravity = 22;
    private const int MostJumps = 2;
    private const float HeroWidth = 0.8f;
    private const float CatchUpSpeed = 1.5f;
    private const float CatchGap = 1;
    private const float TallChance = 0.3f;

    private readonly List<Rock> rocks = [];
    private Vector2 hero;
    private float riseSpeed;
    private float nextRockX = 20;

    /// <summary>The hero's feet.</summary>
    public Vector2 Hero => hero;
    public float Speed { get; private set; } = StartSpeed;

    /// <summary>The goblin's lead.</summary>
    public float Gap { get; private set; } = 15;
    public int Catches { get; private set; }

    /// <summary>Jumps since the hero last stood on the ground.</summary>
    public int Jumps { get; private set; }
    public IReadOnlyList<Rock> Rocks => rocks;

    /// <summary>The rock that ended the run.</summary>
    public Rock? Obstacle { get; private set; }

    /// <summary>Where the hero's feet come to rest after the crash: on a rock that he came down on, else before it.</summary>
    public float RestingHeight =>
        Obstacle!.Height - hero.Y < hero.X - (Obstacle.X - Rock.Width / 2) ? Obstacle.Height : 0;
    public override double Points => MathF.Round(hero.X * 10) + 500 * Catches;
    public override decimal GoldFactor => 1 + 0.5m * Catches;

    public Signal Landed { get; } = new();
    public Signal Caught { get; } = new();

    /// <returns>False when the jump in the air is used too.</returns>
    public bool Jump()
    {
        if (Jumps == MostJumps)
            return false;
        Jumps++;
        riseSpeed = JumpSpeed;
        return true;
    }

    public override void Step(float seconds)
    {
        Speed = Math.Min(TopSpeed, Speed + Acceleration * seconds);
        Score = hero.X += Speed * seconds;
        if (Jumps > 0)
            Fly(seconds);
        CatchUp(seconds);
        LayRocks();
        foreach (var rock in rocks)
        {
            if (Math.Abs(rock.X - hero.X) < (Rock.Width + HeroWidth) / 2 && hero.Y < rock.Height)
                Obstacle = rock;
        }
        IsOver = Obstacle != null;
    }

    private void Fly(float seconds)
    {
        riseSpeed -= Gravity * seconds;
        hero.Y += riseSpeed * seconds;
        if (hero.Y > 0)
            return;
        hero.Y = 0;
        Jumps = 0;
        Landed.Raise();
    }

    private void CatchUp(float seconds)
    {
        Gap -= CatchUpSpeed * seconds;
        if (Gap > CatchGap)
            return;
        Catches++;
        Gap = 25 + 5 * Catches;
        Caught.Raise();
    }

    // Rocks spread out as the hero speeds up.
    private void LayRocks()
    {
        while (nextRockX < hero.X + 60)
        {
            rocks.Add(new Rock(nextRockX, IsTall: random.NextSingle() < TallChance));
            nextRockX += Speed / StartSpeed * random.Between(8, 18);
        }
        if (rocks[0].X < hero.X - 15)
            rocks.RemoveAt(0);
    }

    public sealed record Rock(float X, bool IsTall)
    {
        public const float Width = 1;

        public float Height => IsTall ? 2 : 1;
    }
}
