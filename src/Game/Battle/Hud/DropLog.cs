/*
 * Keeps a fixed set of lines in screen order, the oldest first. Add, called for each drop, moves
 * the first line to the end and fills it anew, so none is created. OnUpdate then sets each line's
 * alpha and place from its index, its age and rise.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>What kills have just dropped, the newest at the bottom. Lines rise, and fade after a while.</summary>
public sealed class DropLog : Component
{
    private const float LifeSeconds = 7;
    private const float FadeSeconds = 1;
    private const float RiseSeconds = 0.2f;
    private const float LineHeight = 24;
    private const float OldestAlpha = 0.4f;

    [Wired("line")]
    private DropLine[] lines = null!;

    /// <summary>From 1 to 0 while the lines move up.</summary>
    private float rise;

    public override void OnWake()
    {
        base.OnWake();
        DropManager.Instance.Dropped.Add(Add, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        rise = MathF.Max(0, rise - Time.RealDelta / RiseSeconds);
        for (var i = 0; i < lines.Length; i++)
        {
            var fullAlpha =
                i == 0 ? (MainMenu.Instance.IsExpand ? 0 : OldestAlpha)
                : i == lines.Length - 1 ? 1 - rise
                : 1;
            // Full until 6 seconds old, half at 6.5, gone at 7.
            lines[i].Alpha =
                fullAlpha * (float)Math.Clamp((lines[i].ShownAt + LifeSeconds - Time.RealNow) / FadeSeconds, 0, 1);
            // Just after a drop, rise is 1 and an old line still stands where it was; at 0.5 a
            // quarter of the way remains.
            lines[i].Object.LocalPosition = new Vector2(0, -LineHeight * (i + rise * rise));
        }
    }

    private void Add(Reward drop)
    {
        var reused = lines[0];
        Array.Copy(lines, 1, lines, 0, lines.Length - 1);
        lines[^1] = reused;
        reused.Show(drop);
        rise = 1;
    }
}
