using Engine;

namespace Game;

/// <summary>Fills a row or grid with a slot for each reward. Slots are made as needed and used again.</summary>
public sealed class RewardRow : Component
{
    private readonly List<ItemSlot> slots = [];

    [Wired]
    private Template slot = null!;

    /// <summary>Where the slots go; without it, beneath this object.</summary>
    [Wired]
    private Row? content;

    /// <summary>Returns the slots in use.</summary>
    public IReadOnlyList<ItemSlot> Show(IReadOnlyList<Reward> rewards)
    {
        slot.ShowEach(rewards, slots, content?.Object ?? Object, (view, reward) => view.Show(reward));
        return slots[..rewards.Count];
    }

    /// <summary>Writes all amounts in digits, so that rows of a table compare at a glance: "30,000".</summary>
    public void ShowInDigits(IReadOnlyList<Reward> rewards)
    {
        foreach (var view in Show(rewards))
            view.Cell.Amount = ItemTexts.Full(view.Shown.Amount);
    }
}
