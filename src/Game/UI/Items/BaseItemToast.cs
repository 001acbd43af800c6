using Engine;

namespace Game;

public enum ItemToastEvent
{
    Opened,
}

/// <summary>The band that lists what the player just received. It can be closed once every slot has appeared.</summary>
public sealed class BaseItemToast : Singleton<BaseItemToast>, ISingletonPrefab
{
    private const float FirstSlotSeconds = 0.3f;
    private const float SlotIntervalSeconds = 0.01f;
    private const float PopSeconds = 0.25f;
    private const int IconsPerReward = 6;

    [Wired]
    private SceneObject panel = null!;

    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private Scroll scroll = null!;

    [Wired]
    private Button closeButton = null!;

    [Wired("notice")]
    private Label closeCaption = null!;

    [Wired]
    private SceneObject extraNotice = null!;

    [Wired]
    private Label extraWords = null!;
    private Running opening;

    public bool IsOpen => panel.ActiveSelf;

    /// <summary>One slot for each entry, in place of what the band showed. Without entries nothing happens.</summary>
    /// <param name="notice">One more line, above the band.</param>
    public void Open(IEnumerable<Reward> items, string notice = "")
    {
        Reward[] shown = [.. items.Where(item => item.Amount > 0)];
        if (shown.Length == 0)
            return;
        opening.Stop();
        panel.SetActive(true);
        extraNotice.SetActive(notice.Length > 0);
        extraWords.Text = notice;
        var slots = rewards.Show(shown);
        scroll.Stop();
        scroll.Content.Place = scroll.Content.Place with { X = 0 };
        opening = Run(ct => PopIn(slots, ct));
        GlobalEventModule.EmitEvent(ItemToastEvent.Opened);
    }

    public void Close()
    {
        opening.Stop();
        panel.SetActive(false);
    }

    private async Task PopIn(IReadOnlyList<ItemSlot> slots, CancellationToken ct)
    {
        AllowClosing(false);
        for (var i = 0; i < slots.Count; i++)
        {
            Tween.CancelAll(slots[i].Object);
            var options = new TweenOptions(Ease.OutBack, Delay: FirstSlotSeconds + i * SlotIntervalSeconds);
            slots[i].Object.ScaleTo(1, PopSeconds, options, from: 0);
        }
        await Frames.Delay(Clock.Real, FirstSlotSeconds, ct);
        SoundManager.PlayInterface("SFX/ItemGetPopup");
        await Frames.Delay(Clock.Real, (slots.Count - 1) * SlotIntervalSeconds + PopSeconds, ct);
        AllowClosing(true);
        foreach (var slot in slots)
            UIVfxManager.Instance.Play(slot.Shown.Type, (int)Math.Min(slot.Shown.Amount, IconsPerReward), slot.Object);
    }

    private void AllowClosing(bool isAllowed)
    {
        closeButton.Interactable = isAllowed;
        closeCaption.Object.SetActive(isAllowed);
    }
}
