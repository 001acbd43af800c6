using Engine;

namespace Game.Screens;

/// <summary>A banner's tab in the rail: a picture, or for the many skill banners an icon.</summary>
public sealed class SummonTab : Component
{
    private static readonly Color SelectedWords = Palette.Ink;
    private static readonly Color OtherWords = Color.Parse("#e6ecf5");

    [Wired(".")]
    private UITab tab = null!;

    [Wired(".")]
    private RedDotBinder redDot = null!;

    [Wired(".")]
    private GuideAnchor anchor = null!;

    [Wired]
    private Label words = null!;

    [Wired]
    private Image? art,
        paper,
        portrait;

    [Wired]
    private Label? family;

    [Wired]
    private Image? icon;

    public SummonBanner Banner { get; private set; } = null!;

    public void Show(SummonBanner banner, Action<SummonBanner> clicked)
    {
        Banner = banner;
        Object.Name = banner.Id.ToString();
        var look = BannerLook.Of(banner);
        var featured = banner as FeaturedBanner;
        words.Text = look.Name;
        art?.Sprite = Sprites.Get(look.Art);
        if (featured != null)
            ShowFeatured(featured.Family, look.Featured!.Value);
        icon?.Sprite = ItemSpriteSo.GetItemSprite(banner.Ticket ?? MoneyVisualType.Diamond);
        redDot.ChangeKey(featured?.BadgeKey ?? SummonBadges.KeysOf(banner).Tab.ToString());
        anchor.Target = banner == SummonGuide.PointedAt ? GuideTarget.Banner : GuideTarget.None;
        tab.LockBecause(banner.LockedBecause);
        tab.OnClick.Add(_ => clicked(banner), this);
    }

    public void SetSelected(bool isSelected)
    {
        tab.SetSelected(isSelected);
        words.Color = isSelected ? SelectedWords : OtherWords;
    }

    private void ShowFeatured(FeaturedKind kind, int number)
    {
        paper!.Object.SetActive(true);
        paper.Color = ZirerImageDataSO.GetElementColor(ZirerDatabase.GetZirerType(number));
        portrait!.Sprite = ZirerImageDataSO.GetGachaSprite(number);
        family!.Text = Texts.Get($"Summon{kind}");
        family.Object.Parent!.SetActive(true);
    }
}
