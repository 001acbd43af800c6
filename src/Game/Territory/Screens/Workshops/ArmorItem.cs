/*
 * Shows one piece of armor and passes the player's presses to Blacksmith, which decides and pays.
 * InitItem has to come first, since RefreshUI and both actions read the piece it stores. A
 * successful action ends in Celebrate, which calls back to the owner instead of refreshing this
 * row. The owner then redraws through RefreshUI, which reads all values from the piece again.
 */
using Engine;

namespace Game.Screens;

/// <summary>The blacksmith's row of one piece: a button to hold for levels, and at the cap one to advance.</summary>
public sealed class ArmorItem : Component
{
    private const float PunchSeconds = 0.25f;

    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired]
    private Image tier = null!;

    [Wired]
    private Label pieceName = null!,
        level = null!;

    [Wired]
    private StatRow bonus = null!;

    [Wired]
    private PushButton enhanceButton = null!,
        advanceButton = null!;

    /// <summary>
    /// Wired by the push button's name, so the one control both shows a refusal and repeats while
    /// held.
    /// </summary>
    [Wired("enhanceButton")]
    private HoldRepeatButton hold = null!;

    [Wired]
    private Price enhancePrice = null!,
        advancePrice = null!;

    [Wired]
    private SceneObject maxPlate = null!;

    private ArmorPiece piece = null!;
    private Action changed = null!;
    private Tween punch;

    public void InitItem(ArmorPiece armor, Action onChanged)
    {
        (piece, changed) = (armor, onChanged);
        hold.Action = Enhance;
        // Both buttons can share the piece's key, because its condition covers levels and
        // advancing alike and RefreshUI never shows the two together.
        foreach (var button in (PushButton[])[enhanceButton, advanceButton])
            button.Object.Get<RedDotBinder>()!.ChangeKey(WorkshopBadges.KeyOf(piece));
    }

    public void RefreshUI()
    {
        var step = piece.Step;
        cell.Show(piece, tier);
        pieceName.Text = Texts.Get(piece.NameTerm);
        level.Text = LevelText.Of(piece.Level, step.MaxLevel);
        bonus.Name.Text = GameManager.GetStatName(piece.Stat);
        bonus.Show(
            Percent(piece.Value),
            piece.NextValue is { } next ? StatLimits.NextText(piece.Stat, Percent(next)) : ""
        );

        // Enhancing needs a level below the step's cap, advancing a level at the cap and a further
        // step. With a cap of 50, level 49 shows the first button, level 50 the second, and level
        // 50 on the last step neither.
        enhanceButton.Object.SetActive(Blacksmith.IsEnhanceState(piece));
        var cost = piece.EnhanceCost;
        enhancePrice.ShowAgainstHeld(cost);
        enhanceButton.RefuseBecause(cost.Shortage);
        advanceButton.Object.SetActive(Blacksmith.IsAdvanceState(piece));
        // This button gets no refusal for a shortage, because a click without enough stones has to
        // get through to OnClickAdvance, which opens their description.
        advancePrice.ShowAgainstHeld(step.AdvanceCost);
        maxPlate.SetActive(piece.NextValue == null);
    }

    /// <summary>Without enough stones, it tells where they are found.</summary>
    public void OnClickAdvance()
    {
        if (Blacksmith.TryAdvance(piece))
            Celebrate("SFX/WeaponSuccess");
        else
            new ItemDescription(piece.Step.AdvanceCost.Type).Open();
    }

    private void Enhance()
    {
        // Runs again and again while the button is held, so a refused level at the cap or without
        // material passes silently.
        if (Blacksmith.TryEnhanceOnce(piece))
            Celebrate("SFX/Touch_to_stat_up");
    }

    private void Celebrate(string sound)
    {
        SoundManager.PlayInterface(sound);
        sparks.Play();
        // Held presses can succeed faster than a punch lasts, so the running one is cancelled
        // before the next begins.
        punch.Cancel();
        punch = cell.Object.Punch(0.15f, PunchSeconds);
        // BlacksmithPage hands in its Invalidate, so one success redraws the set panel and the
        // other rows too.
        changed();
    }

    private string Percent(float value) => NumberText.Percent(ArmorStat.PercentOf(piece, value), 2);
}
