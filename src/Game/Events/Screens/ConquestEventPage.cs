/*
 * Draws the areas, the flag count and the gauge toward the final reward from ConquestEvent, which
 * also carries out the claims. Both kinds of claim go through Celebrate, which shows the rewards,
 * plays the effects and redraws the page.
 */
using Engine;

namespace Game.Screens;

/// <summary>The six areas that flags buy, and the way to the final reward.</summary>
public sealed class ConquestEventPage : Component
{
    private const float FillSeconds = 0.5f;

    [Wired]
    private ConquestEventArea[] area = null!;

    [Wired]
    private Label flags = null!,
        finalName = null!,
        taken = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired]
    private ItemSlot finalSlot = null!;

    [Wired]
    private SceneObject finalButton = null!,
        finalMark = null!;

    [Wired]
    private Particles finalBurst = null!;
    /// <summary>
    /// Kept so that the next refresh can stop a fill that is still running.
    /// </summary>
    private Tween filling;

    public override void OnEnable()
    {
        base.OnEnable();
        finalSlot.Show(ConquestEvent.FinalReward);
        finalName.Text = Texts.Format("RandomZirer", ZirerRank.S);
        Refresh();
    }

    public void Claim(int index)
    {
        Celebrate(ConquestEvent.Claim(index), area[index].Burst, "SFX/EliteDeath");
        area[index].Object.Punch(0.08f, 0.4f, options: new(Clock: Clock.Real));
    }

    public void ClaimFinal() => Celebrate(ConquestEvent.ClaimFinal(), finalBurst, "SFX/BossDeath");

    private void Celebrate(List<Reward> given, Particles burst, string sound)
    {
        // An empty list means that the claim gave nothing, so there is neither effect nor redraw.
        if (given.Count == 0)
            return;
        Rewards.Show(given);
        burst.Play();
        SoundManager.PlayInterface(sound);
        Refresh();
    }

    private void Refresh()
    {
        // Comes before the flags are read, so that the label and the areas show the state it
        // leaves.
        ConquestEvent.CheckConquestFlag();
        flags.Number("{0}", ConquestEvent.Flags);
        taken.Number("{0} / {1}", ConquestEvent.AreasTaken, ConquestEvent.Areas);
        // The cast keeps the fraction: 3 areas of 6 fill half the gauge, where a whole division
        // would give 0.
        var share = (float)ConquestEvent.AreasTaken / ConquestEvent.Areas;
        // Two fills at once would both write the gauge. The new one starts from the value on
        // screen, so an interrupted fill goes on without a jump. On the first refresh the field
        // still has its default value, which Cancel must accept.
        filling.Cancel();
        filling = Tween.Value(Object, gauge.Value, share, FillSeconds, at => gauge.Value = at, new(Clock: Clock.Real));
        finalButton.SetActive(ConquestEvent.CanClaimFinal);
        finalMark.SetActive(ConquestEvent.IsFinished);
        foreach (var (i, each) in area.Index())
            each.Show(i);
    }
}

public sealed class ConquestEventArea : Component
{
    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private PushButton claimButton = null!;

    [Wired]
    private SceneObject dusk = null!,
        takenMark = null!;

    [Wired]
    public Particles Burst { get; private set; } = null!;

    public void Show(int area)
    {
        var isTaken = ConquestEvent.IsTaken(area);
        rewards.Show(ConquestEvent.RewardsOf(area));
        dusk.SetActive(!isTaken);
        takenMark.SetActive(isTaken);
        claimButton.Object.SetActive(!isTaken);
        // One flag is enough for an area: at 0 the button is off, and from 1 it carries a badge.
        claimButton.IsOff = ConquestEvent.Flags < 1;
        claimButton.HasBadge = ConquestEvent.Flags > 0;
    }
}
