using Engine;

namespace Game.Battle;

/// <summary>The trail of a shot outlives it, and fades where the shot has ended.</summary>
internal static class FadingTrail
{
    /// <summary>Gives a shot back to its pool. A trail that nobody has seen leaves nothing.</summary>
    public static void Return(SceneObject shot, Trail? trail)
    {
        var pool = ObjectPoolManager.Instance;
        if (trail is { IsLive: true, IsEmpty: false })
        {
            var rest = pool.Get<Trail>(Templates.Find("battle/FadingTrail")!, trail.Object.Position);
            rest.TakeOver(trail);
            pool.AutoReturn(rest.Object, rest.Seconds);
        }
        pool.ReturnObject(shot);
    }
}
