using Game;

namespace Autoplay;

/// <summary>Takes the free draws, spends all tickets, and shares the diamonds among four banners.</summary>
internal sealed class SummonErrand(Hand hand) : Errand(hand)
{
    private const int MostSummons = 30;
    private const int MostLevelRewards = 5;

    protected override void Do()
    {
        SummonBanner[] favourites =
        [
            SummonBanners.Of(Mini_Summon_type.Weapon),
            SummonBanners.Of(Mini_Summon_type.Normal_zirer),
            OpenBanners(SummonBlock.Skills).MaxBy(banner => banner.Id)!,
            OpenBanners(SummonBlock.Gear).Skip(1).ElementAtOrDefault(Data.tPlayDay.Value % 3)
                ?? SummonBanners.Of(Mini_Summon_type.Weapon),
        ];
        var share = Items.Amount(MoneyVisualType.Diamond) / favourites.Length;
        foreach (var block in Enum.GetValues<SummonBlock>())
        {
            Open("baseMenuList/summon", $"gate{(int)block}");
            foreach (var banner in OpenBanners(block).Where(banner => Click($"{banner.Id}")))
                Draw(banner, share * favourites.Count(each => each == banner));
        }
    }

    private static IEnumerable<SummonBanner> OpenBanners(SummonBlock block) =>
        SummonBanners.Offered(block).Where(banner => banner is { ClosedBecause: null, LockedBecause: null });

    private void Draw(SummonBanner banner, decimal diamonds)
    {
        var reserve = Math.Max(Items.Amount(MoneyVisualType.Diamond) - diamonds, 0);
        Summon("adButton");
        Repeat(MostSummons, () => Costs(30) == 0 && Summon("thirtyButton"));
        Repeat(MostSummons, () => Costs(10) == 0 && Summon("tenButton"));
        Repeat(MostSummons, () => Affords(30) && Summon("thirtyButton"));
        Repeat(MostSummons, () => Affords(10) && Summon("tenButton"));
        foreach (
            var rewards in Sight.Buttons("kindRewards").Where(button => Sight.HasBadge(button.Object)).Where(Click)
        )
            Repeat(MostLevelRewards, () => Sight.Buttons("claimButton").Any(Click));

        decimal Costs(int times) => new SummonOrder(banner, times).Diamonds.Amount;
        bool Affords(int times) => Items.Amount(MoneyVisualType.Diamond) - Costs(times) >= reserve;
    }
}
