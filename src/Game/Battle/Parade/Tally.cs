/*
 * Books the damage that the stage reports and hands the totals to the meter panel. Add merges each
 * hit into a row by its term, while OnUpdate sorts and shows the rows at most once per Pause. A
 * stopped meter freezes both seconds and sum.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Adds up who dealt how much, for the damage meter.</summary>
public sealed class Tally : Component
{
    private const double Pause = 0.25;

    [Wired]
    private Stage field = null!;

    [Wired]
    private MeterPanel damageMeter = null!;

    [Wired]
    private string[] kinds = null!;

    [Wired, Names("term")]
    private string[] names = null!;

    [Wired]
    private Sprite[] icons = null!;
    private readonly List<(string Term, Sprite? Icon, double Amount)> dealt = [];
    private double sum,
        next;
    private float seconds;

    public override void OnWake()
    {
        base.OnWake();
        field.Dealt.Add(Add, this);
        damageMeter.Reset.Add(
            () =>
            {
                dealt.Clear();
                (sum, seconds) = (0, 0);
            },
            this
        );
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (damageMeter.IsStopped)
            return;
        seconds += Time.Delta;
        if (!damageMeter.IsOpen || Time.Now < next)
            return;
        next = Time.Now + Pause;
        dealt.Sort(static (a, b) => b.Amount.CompareTo(a.Amount));
        damageMeter.Show(seconds, sum, CollectionsMarshal.AsSpan(dealt));
    }

    private void Add((string Effect, double Amount) hit)
    {
        if (damageMeter.IsStopped)
            return;
        sum += hit.Amount;
        // The three wired arrays run in parallel, and kinds must hold the effect, since -1 would
        // fail as an index. Kinds with the same name share a row.
        var kind = Array.IndexOf(kinds, hit.Effect);
        // The ref reaches into the list's own storage, so the addition sticks. A new row is added
        // after the walk, as growing the list could detach the span.
        foreach (ref var one in CollectionsMarshal.AsSpan(dealt))
        {
            if (one.Term != names[kind])
                continue;
            one.Amount += hit.Amount;
            return;
        }
        dealt.Add((names[kind], icons[kind], hit.Amount));
    }
}
