using Engine;

namespace Game.Screens;

/// <summary>The way to the three blocks of banners, beneath a carousel of those that are open.</summary>
public sealed class SummonSelectPopup : PopupObjectParent
{
    /// <summary>By <see cref="SummonBlock"/>.</summary>
    [Wired]
    private SceneObject[] gate = null!;

    [Wired]
    private GachaPageScroller carousel = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.SummonSelectPopup;
    public override string Music => SummonPopup.SummonMusic;

    public override void OnInitialize() =>
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, ShowBanners, this);

    public override void OnShow()
    {
        ShowGate(SummonBlock.Skills, JobTexts.NameOf(Jobs.Tier));
        ShowGate(SummonBlock.Gear, LevelOf(Mini_Summon_type.Weapon));
        ShowGate(SummonBlock.Companions, LevelOf(Mini_Summon_type.Normal_zirer));
        ShowBanners();
        SummonGuide.OnMenuShown();
    }

    public override void OnRevealed() => OnShow();

    public void OpenBlock(int block) => PopupManager.Instance.ShowPopup(new SummonPopupArgs((SummonBlock)block));

    private static string LevelOf(Mini_Summon_type banner) => LevelText.Of(SummonBanners.Of(banner).Levels!.ShownLevel);

    /// <summary>The featured banners of an open block, then its first one.</summary>
    private static IEnumerable<SummonBanner> Advertised(SummonBlock block)
    {
        if (SummonBanners.WhyLocked(block) != null)
            return [];
        var offered = SummonBanners.Offered(block);
        return [.. offered.Where(banner => banner is FeaturedBanner { ClosedBecause: null }), offered[0]];
    }

    private void ShowBanners()
    {
        if (Object.Active)
            carousel.Show([.. Enum.GetValues<SummonBlock>().Reverse().SelectMany(Advertised)]);
    }

    private void ShowGate(SummonBlock block, string state)
    {
        var card = gate[(int)block];
        var reason = SummonBanners.WhyLocked(block);
        card.Find("state")!.Get<Label>()!.Text = state;
        card.Find("condition")!.Get<Label>()!.Text = reason ?? "";
        card.Find("lock")!.SetActive(reason != null);
        card.Get<Button>()!.Interactable = reason == null;
    }
}
