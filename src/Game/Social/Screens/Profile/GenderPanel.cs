/*
 * Shows the present archer beside one of the other gender, with the price and the use of the daily
 * change, and passes the confirmation to ProfileChange. Open fills the panel, and Confirm closes
 * it only when the change has gone through.
 */
using Engine;

namespace Game.Screens;

/// <summary>Offers the other gender, beside the present one.</summary>
public sealed class GenderPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Image[] archer = null!;

    [Wired]
    private Label[] caption = null!;

    [Wired]
    private Label dayLimit = null!;

    [Wired]
    private PushButton confirm = null!;

    [Wired]
    private Price price = null!;

    public void Open()
    {
        modal.Open();
        // Place 0 is the present gender and place 1 the one on offer; both wear the present
        // clothes.
        ShowArcher(0, ArcherLook.IsMale);
        ShowArcher(1, !ArcherLook.IsMale);
        dayLimit.Text = Texts.Format("OnceGender", ProfileChange.OfGender.IsUsedToday ? 1 : 0);
        confirm.IsOff = ProfileChange.OfGender.IsUsedToday;
        price.Show(ProfileChange.Price);
    }

    public void Confirm()
    {
        // Offline the panel stays open and no change is tried.
        if (!QVServerAction.CheckOnline())
            return;
        if (ProfileChange.ChangeGender())
            modal.Close();
        else
            Refusal.Show(Texts.Get("GenderToastMsg"));
    }

    private void ShowArcher(int place, bool isMale)
    {
        archer[place].Sprite = ArcherLook.Illustration(ArcherLook.Clothes, isMale);
        caption[place].Term = isMale ? "Male" : "Female";
    }
}
