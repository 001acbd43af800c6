/*
 * Opens the mail, waits a moment, and claims everything with a single click.
 */
namespace Autoplay;

/// <summary>Claims all mail.</summary>
internal sealed class MailErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (Open("baseMenuList/mail"))
            Hand.Wait(Hand.ThinkingSeconds);
        Click("claimAll");
    }
}
