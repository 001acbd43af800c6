using Engine;

namespace Game.Screens;

/// <summary>Lets the player pick one of a few rewards, asks once more, and pays it.</summary>
public sealed class SelectItemPopup : PopupWithArgs<RewardChoice>
{
    [Wired]
    private SceneObject choices = null!;

    [Wired]
    private Template choice = null!;

    [Wired]
    private ModalPanel confirmation = null!;

    [Wired]
    private ItemSlot chosen = null!;

    [Wired]
    private Label question = null!;

    // Null once a choice is paid, so that a second tap while the popup closes pays nothing.
    private RewardChoice? offer;
    private Reward? pending;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.SelectItemPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnShow()
    {
        pending = null;
        confirmation.Object.SetActive(false);
        choices.DestroyChildren();
        offer = Args;
        foreach (var reward in offer.Choices)
        {
            var entry = choice.Create(choices);
            entry.Name = reward.Type.ToString();
            entry.InChildren<ItemSlot>()!.Show(reward);
            entry.Child("itemName")!.Get<Label>()!.Text = ItemTexts.Name(reward.Type, reward.Index);
            entry.InChildren<PushButton>()!.Clicked.Add(() => Ask(reward));
        }
    }

    public void Confirm()
    {
        if (offer is not { } open || pending is not { } reward)
            return;
        Cancel();
        var given = Rewards.Pay(reward);
        if (given.Count == 0)
        {
            Log.Error(nameof(SelectItemPopup), $"{reward} could not be granted.");
            return;
        }
        offer = null;
        open.Received?.Invoke(reward);
        Rewards.Show(given);
        HidePopup();
    }

    public void Cancel()
    {
        pending = null;
        confirmation.Close();
    }

    private void Ask(Reward reward)
    {
        if (offer == null)
            return;
        pending = reward;
        chosen.Show(reward);
        question.Text = Texts.Format(
            "SelectItemPopupInfo",
            $"<color=lacking>{ItemTexts.Name(reward.Type, reward.Index)}</color>"
        );
        confirmation.Open();
    }
}
