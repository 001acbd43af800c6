using Engine;

namespace Game.Screens;

/// <summary>Shows the candidates of a <see cref="ZirerChoice"/>. One of them is received on its detail page.</summary>
public sealed class ZirerSelectPopup : PopupWithArgs<ZirerChoice>
{
    [Wired]
    private SceneObject cards = null!;

    [Wired("card")]
    private Template cardTemplate = null!;

    [Wired]
    private SceneObject exitButton = null!;

    /// <summary>Null once a companion has been received.</summary>
    private ZirerChoice? choice;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ZirerSelectPopup;

    public override void OnShow()
    {
        choice = Args;
        exitButton.SetActive(choice.CanLeave);
        cards.DestroyChildren();
        foreach (var number in choice.Numbers)
        {
            var card = cardTemplate.Create(cards);
            card.Name = $"zirer{number}";
            card.InChildren<ZirerCard>()!.Show(number);
            card.Get<Button>()!.Clicked.Add(() => Inspect(number), this);
        }
    }

    private void Inspect(int number)
    {
        if (choice == null)
            return;
        ZirerSelection.SelectNum = number;
        PopupManager.Instance.ShowPopup(new ZirerOffer(() => Receive(number)));
    }

    private void Receive(int number)
    {
        if (choice is not { } made || Rewards.Pay(new Reward(MoneyVisualType.Zirer, 1, number)) is not [var given])
            return;
        choice = null;
        var popups = PopupManager.Instance;
        if (made.CloseMode == ZirerSelectCloseMode.HideAll)
            popups.RequestHidePopupAll();
        else
            popups.HidePopup(
                GameScenePopupIndex.ZirerDetailInfoPopup,
                onComplete: () => popups.HidePopup(PopupId, false)
            );
        Rewards.Show([given, .. made.Received?.Invoke() ?? []]);
    }
}

/// <summary>Opens the detail popup with nothing but a button to receive the selected companion.</summary>
public sealed record ZirerOffer(Action Receive) : PopupArgs(GameScenePopupIndex.ZirerDetailInfoPopup);
