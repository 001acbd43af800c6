using Engine;

namespace Game.Screens;

/// <summary>Asks for consent with a message box, where the server's setting requires it.</summary>
public sealed class ConsentForm : IConsentService
{
    private const int PurposeCount = 10;

    private bool isOpen;

    public bool CanRequestAds => QVGameSetting.Ins.i_ad_consent_required == 0 || CurrentGDPR.Stored.IsGDPR;

    public Task Gather(CancellationToken ct) => CanRequestAds ? Task.CompletedTask : ShowPrivacyOptions(ct);

    public Task ShowPrivacyOptions(CancellationToken ct)
    {
        if (!isOpen)
        {
            isOpen = true;
            var (title, question) = (Texts.Get("ADs"), Texts.Get("AdConsentQuestion"));
            UI_PopUp.MakePopUp_OK_CANCEL(title, question, () => Answer('1'), () => Answer('0'));
        }
        return WhenClosed(ct);
    }

    private async Task WhenClosed(CancellationToken ct) => await Frames.Until(() => !isOpen, ct);

    private void Answer(char toAll)
    {
        new CurrentGDPR(IsGDPR: true, new(toAll, PurposeCount), new(toAll, CurrentGDPR.AdVendor)).Store();
        isOpen = false;
    }
}
