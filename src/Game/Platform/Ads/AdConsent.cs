using Engine;

namespace Game;

/// <summary>Gathers the player's consent, and only then starts the advertisements.</summary>
public sealed class AdConsent : Singleton<AdConsent>
{
    private const int MaxRequests = 3;
    private const float AnswerSeconds = 45;

    private IConsentService consent = null!;
    private IRewardedAdService ads = null!;
    private Running asking;
    private bool isAnswered;

    public void InitializeAdsConsent(IConsentService consentService, IRewardedAdService adService)
    {
        (consent, ads, isAnswered) = (consentService, adService, false);
        asking.Stop();
        asking = Run(AskUntilAnswered);
    }

    public void ShowPrivacyOptionsForm() => Run(ct => StartAdsAfter(consent.ShowPrivacyOptions(ct)));

    // An earlier request stays open: its late answer still counts.
    private async Task AskUntilAnswered(CancellationToken ct)
    {
        for (var request = 0; request < MaxRequests && !isAnswered; request++)
        {
            Run(own => StartAdsAfter(consent.Gather(own)));
            await Frames.Delay(Clock.Real, AnswerSeconds, ct);
        }
    }

    private async Task StartAdsAfter(Task answer)
    {
        await answer;
        isAnswered = true;
        QVAnalytics.Ins.ApplyStoredConsent();
        if (consent.CanRequestAds)
            QVAds.Ins.Init(ads);
    }
}
