using System.Numerics;
using Engine;
using Rigid = nkast.Aether.Physics2D.Dynamics;

namespace Game;

/// <summary>The rigid bodies of the coin pusher: a shelf, its wall, the swaying pusher and the coins.</summary>
public sealed class CoinShelf
{
    public const float Top = -1.4f;
    public const float Left = -4.6f;
    public const float PusherSize = 1.1f;

    private const float SliceSeconds = 0.02f;
    private const float Gravity = 9.81f * 1.6f;
    private const float BoxFriction = 0.4f;
    private const float PusherMiddle = -3.65f;
    private const float PusherReach = 0.65f;
    private const float SwaysPerSecond = 0.55f;
    private const float CollectorLeft = 1.4f;
    private const float CollectorRight = 7.4f;
    private const float CollectorTop = -3.5f;
    private const float LostBelow = -4.5f;

    private readonly Rigid.World world = new(gravity: new(0, -Gravity));
    private readonly Rigid.Body pusher;
    private readonly List<Coin> coins = [];

    /// <summary>The pusher begins drawn back, where it leaves the most room for the pile.</summary>
    private float phase = -MathF.PI / 2;
    private float unspentSeconds;

    public CoinShelf()
    {
        AddBox(-1, Top - 0.25f, 7.2f, 0.5f, Rigid.BodyType.Static);
        AddBox(Left - 0.25f, 0.2f, 0.5f, 4.2f, Rigid.BodyType.Static);
        pusher = AddBox(PusherXAt(phase), Top + PusherSize / 2, PusherSize, PusherSize, Rigid.BodyType.Kinematic);
        // Its tail reaches into the wall, so that no coin can fall behind it and be crushed.
        pusher.CreateRectangle(PusherSize, PusherSize, density: 1, offset: new(-PusherSize, 0)).Friction = BoxFriction;
    }

    public IReadOnlyList<Coin> Coins => coins;
    public Vector2 PusherPosition => ShownPlace(pusher);
    public bool IsPushing => pusher.LinearVelocity.X > 0;

    /// <summary>A coin fell into the collector. One that falls elsewhere is only removed.</summary>
    public Signal<Coin> Collected { get; } = new();

    public void Add(Vector2 at, int value, float radius, bool isOfPile = false)
    {
        var body = world.CreateBody(new(at.X, at.Y), bodyType: Rigid.BodyType.Dynamic);
        // Every coin has the mass 1.
        var surface = body.CreateCircle(radius, density: 1 / (MathF.PI * radius * radius));
        surface.Friction = 0.75f;
        surface.Restitution = 0.02f;
        body.LinearDamping = 0.25f;
        body.AngularDamping = 0.4f;
        coins.Add(new Coin(body, value, radius, isOfPile));
    }

    public Vector2 PlaceOf(Coin coin) => ShownPlace(coin.Body);

    public void Step(float seconds)
    {
        unspentSeconds += seconds;
        for (; unspentSeconds >= SliceSeconds; unspentSeconds -= SliceSeconds)
        {
            phase += SliceSeconds * SwaysPerSecond * MathF.Tau;
            pusher.LinearVelocity = new((PusherXAt(phase) - pusher.Position.X) / SliceSeconds, 0);
            world.Step(SliceSeconds);
            RemoveFallen();
        }
    }

    private static float PusherXAt(float phase) => PusherMiddle + PusherReach * MathF.Sin(phase);

    // Frames fall between slices: a body is shown on its way through the last slice, or it would judder.
    private Vector2 ShownPlace(Rigid.Body body)
    {
        var place = body.Position - body.LinearVelocity * (SliceSeconds - unspentSeconds);
        return new Vector2(place.X, place.Y);
    }

    private Rigid.Body AddBox(float x, float y, float width, float height, Rigid.BodyType type)
    {
        var body = world.CreateBody(new(x, y), bodyType: type);
        body.CreateRectangle(width, height, density: 1, offset: default).Friction = BoxFriction;
        return body;
    }

    private void RemoveFallen()
    {
        for (var i = coins.Count - 1; i >= 0; i--)
        {
            var coin = coins[i];
            var (x, bottom) = (coin.Body.Position.X, coin.Body.Position.Y - coin.Radius);
            var isCollected =
                bottom <= CollectorTop && x + coin.Radius >= CollectorLeft && x - coin.Radius <= CollectorRight;
            if (isCollected)
                Collected.Raise(coin);
            else if (bottom > LostBelow)
                continue;
            coins.RemoveAt(i);
            world.Remove(coin.Body);
        }
    }

    public sealed class Coin(Rigid.Body body, int value, float radius, bool isOfPile)
    {
        public int Value => value;
        public float Radius => radius;
        public bool IsOfPile => isOfPile;
        public float Angle => float.RadiansToDegrees(body.Rotation);
        internal Rigid.Body Body => body;
    }
}
