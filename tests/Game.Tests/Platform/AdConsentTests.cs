using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests.Platform;

public sealed class AdConsentTests
{
    [Theory]
    [InlineData("1111111111", 755, "", 0, true)]
    [InlineData("1111111111", 754, "", 0, false)]
    [InlineData("1011", 755, "0100001011", 755, true)]
    [InlineData("1011", 755, "0100001011", 0, false)]
    [InlineData("1011", 0, "1111111111", 755, false)]
    public void Personal_advertisements_need_consent_or_for_some_purposes_an_interest(
        string purposes,
        int vendors,
        string interests,
        int interestedVendors,
        bool isAllowed
    ) =>
        Assert.Equal(
            isAllowed,
            new CurrentGDPR(
                true,
                purposes,
                new('1', vendors),
                interests,
                new('1', interestedVendors)
            ).CanShowPersonalizedAds
        );

    [Fact]
    public void An_unanswered_request_is_repeated_twice_and_a_late_answer_starts_the_advertisements()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames();
        var service = new SlowService();
        AdConsent.Instance.InitializeAdsConsent(service, service);
        game.Seconds(200);
        Assert.Equal((3, 0), (service.Requests, service.Loads));

        service.CanRequestAds = true;
        game.Seconds(1);
        Assert.NotEqual(0, service.Loads);
    }

    [Fact]
    public void The_form_is_shown_once_where_it_is_required_and_a_refusal_is_stored()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames();
        QVGameSetting.Ins.i_ad_consent_required = 1;
        var form = new ConsentForm();
        AdConsent.Instance.InitializeAdsConsent(form, new PosterAds());
        game.Seconds(50);
        Assert.False(form.CanRequestAds);

        game.Key(Key.Escape);
        game.Seconds(1);
        Assert.True(form.CanRequestAds);
        Assert.False(CurrentGDPR.Stored.AllowsStorage);
        Assert.Null(Scenes.Find<UI_PopUp>());
    }

    private sealed class SlowService : IConsentService, IRewardedAdService
    {
        public int Requests { get; private set; }
        public int Loads { get; private set; }
        public bool CanRequestAds { get; set; }

        public async Task Gather(CancellationToken ct)
        {
            Requests++;
            await Frames.Until(() => CanRequestAds, ct);
        }

        public Task ShowPrivacyOptions(CancellationToken ct) => Gather(ct);

        public Task<bool> Load(CancellationToken ct) => Task.FromResult(++Loads > 0);

        public Task<bool> Show(CancellationToken ct) => Task.FromResult(true);
    }
}
