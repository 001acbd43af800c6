/*
 * Draws what the rows of pieces and reinforcements have in common and makes their purchases. A
 * subclass supplies the Track and its own Describe, which Redraw calls before setting the level,
 * the covers, the price and the button. Pressing or holding the step runs Advance, which leaves
 * the payment and the choice between level and rank-up to the track. Changes in parts or stones
 * invalidate the row.
 */
using Engine;

namespace Game.Screens;

/// <summary>The row of a piece or a reinforcement. A held button buys levels and stops at a rank-up.</summary>
public abstract class CastleTrackRow : RedrawnView
{
    protected const string Max = "MAX";

    [Wired("act")]
    private PushButton button = null!;

    [Wired("step/cost/icon")]
    private Image costIcon = null!;

    [Wired("owned")]
    private Label costText = null!;

    [Wired("lock")]
    private SceneObject cover = null!;

    [Wired]
    private SceneObject step = null!,
        maxPlate = null!;

    [Wired(".")]
    protected GrowthRow Row { get; private set; } = null!;

    /// <summary>
    /// Subclasses use it as an index into their list of tracks, so it must lie within that list.
    /// </summary>
    [Wired]
    protected int Number { get; private set; }

    protected abstract CastleTrack Track { get; }

    public override void OnWake()
    {
        base.OnWake();
        Row.Step.Action = Advance;
        Items.Watch(MoneyVisualType.Part, Invalidate, this);
        // Stones are watched as well as parts, since the price of a rank-up is set by each track
        // and need not be in parts.
        Items.Watch(MoneyVisualType.CastleStone, Invalidate, this);
    }

    protected static string Format(float value, bool isPercent) =>
        isPercent ? NumberText.Percent(value, 2) : NumberText.Decimal(value, 2);

    /// <summary>Shows the picture, the name and the stats.</summary>
    protected abstract void Describe();

    protected override void Redraw()
    {
        var track = Track;
        Describe();
        Row.LevelWords.Text = LevelText.Of(track.Level);
        cover.SetActive(!track.IsUnlocked);
        step.SetActive(!track.IsComplete);
        maxPlate.SetActive(track.IsComplete);
        // A complete track has nothing left to buy, and its step is hidden, so the price and the
        // button are not updated.
        if (track.IsComplete)
            return;
        costIcon.Show(ItemSpriteSo.GetItemSprite(track.NextCost.Type));
        costText.Text = MaterialLine.FormatCost(track.NextCost, "inkRed", "/", decimals: 2);
        button.Kind = track.IsRankUpDue ? ButtonKind.Teal : ButtonKind.Gold;
        // The badge appears for a rank-up that can be paid, or when several levels at once are
        // affordable within the present rank.
        button.HasBadge = track.SuggestsEnhance || track.SuggestsRankUp;
        button.Words.Text = Texts.Get(track.IsRankUpDue ? "Upgrade" : "Enhance");
        button.RefuseBecause(track.NextCost.Shortage);
    }

    private void Advance()
    {
        // Must be read before Advance, which changes the level or rank and with it the answer.
        var isRankUp = Track.IsRankUpDue;
        if (Track.Advance())
            SoundManager.PlayInterface(isRankUp ? "SFX/EnchantSuccess" : "SFX/Touch_to_stat_up");
        // Going from 99 to a rank limit of 100 makes a rank-up due and ends the hold, so that it
        // takes a new press. The hold also ends after a rank-up, bought or refused, and does not
        // run on into the next levels.
        if (isRankUp || Track.IsRankUpDue)
            Row.Step.StopHold();
    }
}
