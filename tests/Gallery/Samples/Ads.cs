/*
 * Supplies two situations in which an advertisement covers the game: a rewarded one asked from
 * QVAds, with three seconds to run, and a house one whose overlay is created and played directly.
 */
using Engine;
using Game;

namespace Gallery;

internal sealed class AdSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/advertisement", _ => QVAds.Ins.ShowRewardedAd(1016, () => { })) { Seconds = 3 },
            new(
                "situations/house advertisement",
                _ =>
                {
                    var overlay = Templates.Create<HouseAdOverlay>(nameof(HouseAdOverlay));
                    overlay.Run(ct =>
                        overlay.Play(new() { closeEnable = 1 }, Sprites.Get("banner_companion")!, () => { }, ct)
                    );
                }
            ),
        ];
}
