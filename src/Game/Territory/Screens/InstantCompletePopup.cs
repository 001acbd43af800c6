using Engine;

namespace Game.Screens;

public sealed record InstantCompletePopupArgs(Building Building) : PopupArgs(GameScenePopupIndex.InstantCompletePopup);

/// <summary>Sells the rest of an upgrade's time.</summary>
public sealed class InstantCompletePopup : PopupWithArgs<InstantCompletePopupArgs>
{
    [Wired]
    private Label remainingTime = null!,
        description = null!;

    [Wired]
    private PushButton confirmButton = null!;

    [Wired]
    private Price price = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.InstantCompletePopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnShow() => Run(CountDown, Until.Inactive);

    public void Confirm()
    {
        if (Args.Building.FinishInstantly())
            HidePopup();
    }

    private async Task CountDown(CancellationToken ct)
    {
        while (Args.Building is { RemainingSeconds: > 0 and var seconds, InstantCost: var cost })
        {
            remainingTime.Text = Durations.Left(seconds);
            description.Text = Texts.Format("InstantDesc", ItemTexts.Amount(cost.Type, cost.Amount));
            price.Show(cost);
            confirmButton.RefuseBecause(cost.Shortage);
            await Frames.Delay(Clock.Real, 1, ct);
        }
        HidePopup();
    }
}
