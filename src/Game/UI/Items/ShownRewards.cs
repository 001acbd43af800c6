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
        /// <summary>
        /// Opens the reward band, with equal items added up. An empty list opens nothing. Over a running mini-game a short
        /// message waits for its end instead.
        /// </summary>
        public static void Show(params IEnumerable<Reward> given) => Show(given, opensBand: !PopupManager.IsQuiet);

        /// <summary>For a late answer: once the player has left the popup that has asked, there is only the message.</summary>
        public static void ShowIn(GameScenePopupIndex popup, IEnumerable<Reward> given) =>
            Show(given, opensBand: PopupManager.Instance.Top == popup);

        /// <summary>Lets the player pick one of the four soul stones, pays it, and tells which it was.</summary>
        public static void Choose(Reward box, Action<Reward>? received = null)
        {
            if (box.Type != MoneyVisualType.SelectSoulStone)
                throw new ArgumentException($"{box.Type} offers no choice.", nameof(box));
            Reward[] choices = [.. SoulStones.Select(stone => box with { Type = stone })];
            PopupManager.Instance.ShowPopup(new RewardChoice(choices, received));
        }
    }

    private static void Show(IEnumerable<Reward> given, bool opensBand)
    {
        var merged = Rewards.Merge(given);
        if (opensBand)
            BaseItemToast.Instance.Open(merged);
        else
            BaseSimpleToastManager.Instance.ShowGains(merged);
    }
}

/// <summary>What the choose-one popup offers, and who hears of the choice once it is paid.</summary>
public sealed record RewardChoice(IReadOnlyList<Reward> Choices, Action<Reward>? Received)
    : PopupArgs(GameScenePopupIndex.SelectItemPopup);
