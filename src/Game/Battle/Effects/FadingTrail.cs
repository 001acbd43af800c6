using Engine;

namespace Game.Battle;

/// <summary>The trail of a shot outlives it, and fades where the shot has ended.</summary>
internal static class FadingTrail
{
    /// <summary>Call it before the shot goes back to its pool. A trail that nobody has seen leaves nothing.</summary>
    public static void Leave(Trail? trail)
    {
        if (trail is not { IsLive: true, IsEmpty: false })
            return;
        var pool = ObjectPoolManager.Instance;
        var rest = pool.Get<Trail>(Templates.Find("battle/FadingTrail")!, trail.Object.Position);
        rest.TakeOver(trail);
        pool.AutoReturn(rest.Object, rest.Seconds);
    }
}
