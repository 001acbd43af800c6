/*
 * Shows the button while an update is reported and a store page exists, and checks again whenever
 * OnGameUpdateChanged is raised. Offer opens a dialog that is given OPEN_STORE as its action.
 */
using Engine;

namespace Game.Screens;

/// <summary>A button beside the profile while a newer version of the game is out.</summary>
public sealed class UpdateNotice : Component
{
    [Wired]
    private SceneObject updateButton = null!;

    public override void OnStart()
    {
        base.OnStart();
        GlobalEventModule.AddEvent(DataChanged.OnGameUpdateChanged, Show, this);
        Show();
    }

    public void Offer() =>
        UIPopUp.MakePopUp_OK_CANCEL(
            Texts.Get("UpdateOffer"),
            Texts.Get("UpdateOfferInfo"),
            Texts.Get("GO_UPDATE"),
            QVServerAction.Ins.OPEN_STORE,
            Texts.Get("POPUP_MID")
        );

    /// <summary>
    /// HasInstance comes first, so that Ins is not touched before there is an instance; until then
    /// the button stays hidden.
    /// </summary>
    private void Show() =>
        updateButton.SetActive(
            QVServerAction.HasInstance && QVServerAction.Ins.HasUpdate && WebPages.Exists(WebPage.Store)
        );
}
