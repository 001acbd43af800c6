namespace Game;

/// <summary>Adds to <see cref="Rewards"/> how they are shown and chosen.</summary>
public static class ShownRewards
{
    private static readonly MoneyVisualType[] SoulStones =
    [
        MoneyVisualType.SoulStoneShort,
        MoneyVisualType.SoulStoneLong,
        MoneyVisualType.SoulStoneMagic,
        MoneyVisualType.SoulStoneCastle,
    ];

    extension(Rewards)
    {
        /// <summary>Opens the reward band, with equal items added up. An empty list opens nothing.</summary>
        public static void Show(params IEnumerable<Reward> given) => BaseItemToast.Instance.Open(Rewards.Merge(given));

        /// <summary>Lets the player pick one of the four soul stones, pays it, and tells which it was.</summary>
        public static void Choose(Reward box, Action<Reward>? received = null)
        {
            if (box.Type != MoneyVisualType.SelectSoulStone)
                throw new ArgumentException($"{box.Type} offers no choice.", nameof(box));
            Reward[] choices = [.. SoulStones.Select(stone => box with { Type = stone })];
            PopupManager.Instance.ShowPopup(new RewardChoice(choices, received));
        }
    }
}

/// <summary>What the choose-one popup offers, and who hears of the choice once it is paid.</summary>
public sealed record RewardChoice(IReadOnlyList<Reward> Choices, Action<Reward>? Received)
    : PopupArgs(GameScenePopupIndex.SelectItemPopup);
