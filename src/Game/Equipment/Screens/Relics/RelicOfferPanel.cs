/*
 * Shows the pending relic offer and lets the player keep one card. Open draws the cards from
 * Relics, SelectRelic passes the choice to Relics.Keep, and a successful keep closes the panel and
 * raises Kept, on which RelicManager may start its next round. The offer itself lives in Relics,
 * so the cards can be redrawn whenever stats change.
 */
using Engine;

namespace Game.Screens;

/// <summary>The three cards of the pending offer. Closing it leaves the offer for the next tap on the cube.</summary>
public sealed class RelicOfferPanel : Component
{
    private static readonly Tutorial[] RelicSteps =
    [
        Tutorial.SummonRelic,
        Tutorial.SummonRelic2,
        Tutorial.SummonRelic3,
    ];

    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private BaseRelicInfo[] card = null!;

    [Wired]
    private SceneObject labButton = null!;

    public Signal Kept { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, ShowCards, this); // as when the lab gives a relic
    }

    public void Open()
    {
        modal.Open();
        ShowCards();
        labButton.SetActive(DB_PlayerGameData.Ins.labRank.Value >= 1);
        Guide.React([new(RelicSteps, Done: false, () => Guide.Ping(card[0]))]);
    }

    public void SelectRelic(int number)
    {
        if (Relics.IsLocked(number))
            BaseSimpleToastManager.Instance.SetToast("RelicFirstGift");
        // Keep has the last word: if it refuses, the panel stays open and Kept is not raised.
        if (!Relics.Keep(number))
            return;
        SoundManager.PlayInterface("SFX/ItemGetPopup");
        // Closed before Kept is raised, since a listener may start an opening that ends in this
        // panel again.
        modal.Close();
        Kept.Raise();
    }

    public void OnClickOpenLab() =>
        PopupManager.Instance.ShowPopup(new BuildingPopupArgs(GameScenePopupIndex.TerritoryLabPopup, Tab: "relicTab"));

    private void ShowCards()
    {
        // Stats also change while no offer is pending.
        if (!Relics.HasOffer)
            return;
        foreach (var (number, view) in card.Index())
        {
            view.SetRelicInfo(Relics.Offered(number));
            view.IsLocked = Relics.IsLocked(number);
        }
    }
}
