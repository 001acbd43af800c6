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
        while (slots.Count < rewards.Count)
            slots.Add(slot.Create<ItemSlot>(content?.Object ?? Object));
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Object.SetActive(i < rewards.Count);
            if (i < rewards.Count)
                slots[i].Show(rewards[i]);
        }
        return slots[..rewards.Count];
    }
}
