namespace Game;

public enum ZirerSelectCloseMode
{
    HideAll,
    ReturnToCaller,
}

/// <summary>A reward that lets the player pick one companion out of a set.</summary>
/// <param name="CanLeave">Whether its popup can be closed without a choice.</param>
public sealed record ZirerChoice(IReadOnlyList<int> Numbers, bool CanLeave = false)
    : PopupArgs(GameScenePopupIndex.ZirerSelectPopup)
{
    public static ZirerChoice ThreeS { get; } = new([7, 52, 82]);
    public static ZirerChoice SixSSS { get; } = new([29, 44, 69, 114, 144, 154]);

    /// <summary>What companion 69 can be exchanged for.</summary>
    public static ZirerChoice ForTerragon { get; } = new([29, 44, 114, 144, 154], CanLeave: true);

    public Func<IEnumerable<Reward>>? Received { get; private init; }
    public ZirerSelectCloseMode CloseMode { get; private init; }

    /// <summary>Null for an item that is no choice of companions.</summary>
    public static ZirerChoice? Of(MoneyVisualType item) =>
        item switch
        {
            MoneyVisualType.Choice_S_Zirer => ThreeS,
            MoneyVisualType.Choice_SSS_Zirer => SixSSS,
            _ => null,
        };

    /// <param name="received">Runs once, in the frame of the grant: the place to pay or to mark a claim.</param>
    public void Offer(Action received, ZirerSelectCloseMode closeMode) =>
        Offer(
            () =>
            {
                received();
                return [];
            },
            closeMode
        );

    /// <param name="received">The same, for what pays more: that is shown beside the companion.</param>
    public void Offer(Func<IEnumerable<Reward>> received, ZirerSelectCloseMode closeMode) =>
        PopupManager.Instance.ShowPopup(this with { Received = received, CloseMode = closeMode });
}
