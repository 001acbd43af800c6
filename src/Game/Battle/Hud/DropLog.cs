using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>What just dropped, the newest at the bottom. Lines rise, and fade after a while.</summary>
public sealed class DropLog : Component
{
    private const float Stays = 7,
        Fades = 1,
        Rises = 0.2f,
        Step = 24,
        Oldest = 0.4f;

    [Wired("line")]
    private DropLine[] lines = null!;
    private float rise;

    /// <summary>One line less is shown beside the open menu.</summary>
    public bool IsShort { get; set; }

    public void Add(Sprite? what, double count)
    {
        for (var i = 0; i < lines.Length - 1; i++)
            lines[i].TakeOver(lines[i + 1]);
        lines[^1].Show(what, count);
        rise = 1;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        rise = MathF.Max(0, rise - Time.RealDelta / Rises);
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            line.Age += Time.RealDelta;
            var whole =
                i > 0 ? 1
                : IsShort ? 0
                : Oldest;
            line.Alpha = whole * Math.Clamp((Stays - line.Age) / Fades, 0, 1) * (i == lines.Length - 1 ? 1 - rise : 1);
            line.Object.LocalPosition = new Vector2(0, -Step * (i + rise * rise));
        }
    }
}
