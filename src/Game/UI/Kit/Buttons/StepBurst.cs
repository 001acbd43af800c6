/*
 * Listens to the hold button's steps and creates a label for each, which rises and fades on its
 * own. The button runs its action before it raises Stepped, so an Amount set in that action
 * already applies to the same step.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Floats a "+1" up from a hold button at each step.</summary>
public sealed class StepBurst : Component
{
    private const float RiseHeight = 34;
    private const float Seconds = 0.6f;

    [Wired(".")]
    private HoldButton hold = null!;

    /// <summary>What the last step gained; 0 shows nothing.</summary>
    public int Amount { get; set; } = 1;

    public override void OnWake()
    {
        base.OnWake();
        hold.Stepped.Add(Spawn, this);
    }

    private void Spawn()
    {
        if (Amount == 0)
            return;
        var plus = Templates.Create<Label>("PlusOne", Object);
        plus.Text = $"+{Amount}";
        var place = plus.Box.Place + new Vector2(Chance.Float(-14, 14), 0);
        plus.Box.SlideTo(place + new Vector2(0, RiseHeight), Seconds, default, place);
        // The fade lasts as long as the rise, and its end destroys the label.
        plus.FadeTo(0, Seconds, new TweenOptions(Ease.InQuad, Done: plus.Object.Destroy), 1);
    }
}
