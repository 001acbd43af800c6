using Engine;
using Game.Battle.Hud;

namespace Game.Battle.Parade;

/// <summary>A few players who talk.</summary>
public sealed class Chatter : Component
{
    private static readonly (string Who, string What)[] lines =
    [
        ("Mira", "anyone for the raid tonight?"), ("Tom", "hello everyone"), ("Anselm", "that octopus has a nicer hat than me"),
        ("Yuna", "my castle got wheels of gold!"), ("Pell", "count me in, after dinner"), ("Mira", "<3 see you at eight"),
    ];

    [Wired] private ChatPreview chatPreview = null!;
    private double next;
    private int line;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.RealNow < next || !chatPreview.IsOn) return;
        next = Time.RealNow + Dice.Float(7, 14);
        var (who, what) = lines[line++ % lines.Length];
        chatPreview.Say(who, what);
    }
}
