/*
 * Lays the words, people and previews of a look over the picture of its banner. Show sets each
 * part anew, also those that the look leaves out, so that one view can show different banners in
 * turn without keeping anything from the last. The look supplies what is drawn, and the banner
 * itself only decides about the countdown and the locks.
 */
using Engine;

namespace Game.Screens;

/// <summary>A banner's picture with the words, people and previews that lie over it.</summary>
public sealed class SummonBannerView : Component
{
    [Wired]
    private Image backdrop = null!,
        art = null!;

    [Wired]
    private Label heading = null!,
        lines = null!;

    [Wired]
    private Countdown remainTime = null!;

    [Wired]
    private Image host = null!,
        archer = null!,
        companion = null!;

    [Wired]
    private SceneObject medallion = null!;

    [Wired]
    private SceneFigure smallFigure = null!;

    [Wired]
    private ItemSlot[] preview = null!;

    public void Show(SummonBanner banner, BannerLook look)
    {
        backdrop.Sprite = art.Sprite = Sprites.Get(look.Art);
        heading.Text = look.Title;
        lines.Text = look.Lines;
        host.Show(look.Host == null ? null : Sprites.Get(look.Host));
        archer.Show(look.ArcherJob is { } job ? ArcherLook.Illustration(job) : null);
        ShowFeatured(look.Featured);
        var marksMissing = banner is SkillBanner { IsSpecial: true };
        preview.ShowEach(look.Previews, (slot, item) => ShowPreview(slot, item, marksMissing));
        remainTime.Object.SetActive(banner is FeaturedBanner { SecondsLeft: not null });
        // The countdown asks the banner again through this callback; 0 stands in if the end time
        // is gone by then.
        if (banner is FeaturedBanner featured)
            remainTime.Show(() => featured.SecondsLeft ?? 0, Durations.LeftInWords);
    }

    private void ShowFeatured(int? featured)
    {
        companion.Show(featured is { } shown ? ZirerImageDataSO.GetBannerSprite(shown) : null);
        medallion.SetActive(featured != null);
        // The medallion is already hidden here, so the figure in it can keep its old data.
        if (featured is not { } number)
            return;
        smallFigure.Figure.Data = ZirerImageDataSO.FigureOf(ZirerDatabase.GetGroupNumber(number));
        smallFigure.Figure.SetSkin("5");
        smallFigure.Figure.Play("idle", loop: true);
    }

    private static void ShowPreview(ItemSlot slot, Reward item, bool marksMissing)
    {
        slot.Show(item);
        slot.Cell.ShowsGrade = false;
        slot.Cell.Stars = 0;
        // Null takes away a lock that an earlier banner left on the same slot.
        slot.Cell.Mark = marksMissing && !SkillBanner.HasTopRank(item.Index) ? Sprites.Get("lock") : null;
    }
}
