using Game;

namespace Gallery;

internal sealed class AdSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [new("situations/advertisement", _ => QVAds.Ins.ShowRewardedAd(1016, () => { })) { Seconds = 3 }];
}
