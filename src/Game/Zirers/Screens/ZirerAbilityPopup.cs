/*
 * Shows the conditions that open potential lines and a panel to reroll them. OnShow reads the
 * selection once, fills the cells from ZirerPotential.Unlocks and hands a new reroll, with its
 * listeners attached, to the panel. OpenAbilityPer lists the odds of each grade in a bubble, which
 * closes with the popup.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Rerolls the potential of the selected species, and shows what opens its lines.</summary>
public sealed class ZirerAbilityPopup : PopupObjectParent
{
    [Wired]
    private ZirerCard card = null!;

    [Wired]
    private SceneObject notOwned = null!;

    [Wired]
    private RerollPanel panel = null!;

    [Wired("unlock")]
    private ItemCell[] unlocks = null!;

    [Wired]
    private Label[] condition = null!,
        lines = null!;

    [Wired]
    private StatusInfoPanel bubble = null!;

    [Wired]
    private Box bubblePlace = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ZirerAbilityPopup;

    public override void OnShow()
    {
        var number = ZirerSelection.SelectNum;
        card.Show(number);
        notOwned.SetActive(!DB_PlayerGameData.Ins.IsHaveZirer(number));
        // The index of an unlock also picks its cell, condition and line label, so these arrays
        // need an element for each unlock.
        foreach (var (i, unlock) in ZirerPotential.Unlocks.Index())
        {
            var cell = unlocks[i];
            // An unlock with a rank asks for that rank of the species and shows its picture; one
            // without asks for an awakening level and shows a star.
            cell.Picture = unlock.Rank is { } rank
                ? ZirerImageDataSO.GetGachaSprite(ZirerDatabase.WithRank(number, rank))
                : Sprites.Get("icon_star");
            cell.Grade = unlock.Rank?.ToString() ?? "";
            cell.IsLocked = !unlock.IsMet(number);
            condition[i].Text = ConditionOf(unlock);
            lines[i].Text = $"+{unlock.Lines}";
        }

        var reroll = ZirerPotential.CreateReroll(number);
        // The listeners keep the number read above, so each roll checks the badges of the
        // companion that the reroll was made for.
        reroll.Rolled.Add(() => ZirerBadges.CheckSelected(number));
        // Only a companion in the party affects the formation, so for others a roll sends no
        // notice. Membership is checked once, when the popup is shown.
        if (ZirerPotential.IsInParty(number))
            reroll.Rolled.Add(StageManager.NotifyFormationChanged);
        panel.Show(reroll, reroll.Lines.Count, _ => Texts.Get("UnlockZirerPotential"));
    }

    public override void OnHide() => bubble.Close();

    public void OpenAbilityPer()
    {
        // Leaves out values of Rank outside D to SSS. The rest come in ascending order, one line
        // for each grade.
        var odds = Enum.GetValues<Rank>()
            .Where(grade => grade is >= Rank.D and <= Rank.SSS)
            .Select(grade => Phrases.Labelled($"{grade}", NumberText.Percent(AbilityManager.PercentOf(grade))));
        bubble.Open(bubblePlace, Texts.Get("ZirerPotentialOdds"), string.Join('\n', odds));
    }

    /// <summary>
    /// Mirrors the choice of picture in OnShow: the rank decides if there is one, and the awakening
    /// level otherwise.
    /// </summary>
    private static string ConditionOf(PotentialUnlock unlock) =>
        unlock.Rank is { } rank ? Texts.Format("ZirerOwnRank", rank) : Texts.Format("AwakenLevel", unlock.Awakening);
}
