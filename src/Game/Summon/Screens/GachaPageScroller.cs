/*
 * Runs a carousel of banners in which CurrentPage is the target and the scroll position follows
 * it. Show builds a page for each banner; buttons and finished drags only choose a new target
 * through GoTo, and OnUpdate glides there frame by frame unless a drag is going on. Show needs at
 * least one banner, because with none the clamp in GoTo gets an upper bound of -1 and throws.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A row of banners, one in sight at a time, that snaps to a page. A click opens the banner.</summary>
public sealed class GachaPageScroller : Component
{
    private const float SnapSpeed = 10;

    /// <summary>A drag over this share of the whole row turns one page, however far it went.</summary>
    private const float Threshold = 0.2f;

    [Wired(".")]
    private Scroll scroll = null!;

    [Wired]
    private Template page = null!;

    [Wired]
    private Label pageNumber = null!;

    private int pageCount;
    private bool isDragging;

    public int CurrentPage { get; private set; }

    public override void OnWake()
    {
        base.OnWake();
        scroll.DragBegan.Add(() => isDragging = true, this);
        scroll.DragEnded.Add(OnEndDrag, this);
    }

    public void Show(IReadOnlyList<SummonBanner> banners)
    {
        scroll.Content.Object.DestroyChildren();
        foreach (var banner in banners)
            page.Create<GachaPageView>(scroll.Content.Object).SetPage(banner);
        (pageCount, isDragging) = (banners.Count, false);
        // Stays on the page that was open, or moves to the last one if the new row is shorter.
        GoTo(CurrentPage);
    }

    /// <param name="direction">1 or -1; beyond an end the other one follows.</param>
    public void TurnPage(int direction) => GoTo((CurrentPage + direction + pageCount) % pageCount);

    public override void OnUpdate()
    {
        base.OnUpdate();
        var (now, wanted) = (scroll.Position.X, PositionOf(CurrentPage));
        // Covers a share of the remaining way, so the glide slows down towards the page: a frame
        // of 0.02 seconds covers 20 percent. The cap of 1 keeps a long frame from overshooting.
        if (!isDragging && pageCount > 1 && Math.Abs(wanted - now) > 0.0001f)
            scroll.Position = new Vector2(float.Lerp(now, wanted, Math.Min(1, Time.RealDelta * SnapSpeed)), 1);
    }

    /// <summary>
    /// Pages spread evenly from 0 to 1, so five lie 0.25 apart. The lower bound of 1 avoids a
    /// division by zero for a single page.
    /// </summary>
    private float PositionOf(int index) => index / Math.Max(1f, pageCount - 1);

    private void OnEndDrag()
    {
        isDragging = false;
        scroll.Stop();
        var moved = scroll.Position.X - PositionOf(CurrentPage);
        // Up to the threshold, the drag goes to the nearest page. With 11 pages, 0.1 apart, a move
        // of 0.17 rounds to two pages, while 0.25 is over the threshold and turns just one.
        var pages = Math.Abs(moved) > Threshold ? Math.Sign(moved) : (int)MathF.Round(moved * (pageCount - 1));
        GoTo(CurrentPage + pages);
    }

    private void GoTo(int index)
    {
        CurrentPage = Math.Clamp(index, 0, pageCount - 1);
        pageNumber.Number("{0} / {1}", CurrentPage + 1, pageCount);
    }
}

/// <summary>One page of the carousel.</summary>
public sealed class GachaPageView : Component
{
    [Wired]
    private Image backdrop = null!,
        art = null!,
        featured = null!;

    [Wired]
    private Label heading = null!,
        lines = null!;

    [Wired]
    private Price price = null!;
    /// <summary>
    /// Set by SetPage, which has to run before a click can open the banner.
    /// </summary>
    private SummonBanner banner = null!;

    public void SetPage(SummonBanner shown)
    {
        banner = shown;
        var look = BannerLook.Of(banner);
        backdrop.Sprite = art.Sprite = Sprites.Get(look.Art);
        featured.Show(look.Featured is { } number ? ZirerImageDataSO.GetBannerSprite(number) : null);
        heading.Text = look.Title;
        lines.Text = look.Lines;
        price.Show(
            ItemSpriteSo.GetItemSprite(MoneyVisualType.Diamond),
            Texts.Format("SummonPriceEach", banner.DiamondsPerDraw)
        );
    }

    public void OpenBanner() => PopupManager.Instance.ShowPopup(new SummonPopupArgs(banner));
}
