using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A banner's chance of each rank, read from the table that it draws with, and what it can give.</summary>
public sealed class SummonRatesPanel : Component
{
    private const float NeverAlpha = 0.45f;

    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Label shownLevel = null!;

    [Wired]
    private PushButton lowerButton = null!,
        higherButton = null!;

    [Wired]
    private Group[] chance = null!;

    [Wired]
    private Image[] grade = null!;

    [Wired]
    private Label[] percent = null!;

    [Wired]
    private Label note = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template section = null!,
        entry = null!;

    private SummonBanner banner = null!;
    private int level;

    public void Open(SummonBanner shown)
    {
        (banner, level) = (shown, shown.Level);
        modal.Open();
        ShowChances();
        list.Content.Object.DestroyChildren();
        list.Object.Parent!.SetActive(banner is not GearBanner);
        note.Show(banner is GearBanner ? GearNote() : "");
        if (banner is SkillBanner skills)
            ListSkills(skills);
        else if (banner is ZirerBanner)
            ListCompanions();
        list.Position = Vector2.UnitY;
    }

    public void ChangeLevel(int by)
    {
        level = Math.Clamp(level + by, 0, KindLevel.Top);
        ShowChances();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        if (!Object.ActiveSelf) // closed, and not merely covered with its popup
            list.Content.Object.DestroyChildren();
    }

    private void ShowChances()
    {
        shownLevel.Object.Parent!.SetActive(banner.Levels != null);
        shownLevel.Text = LevelText.Of(level + 1);
        lowerButton.Object.SetActive(banner is GearBanner);
        higherButton.Object.SetActive(banner is GearBanner);
        lowerButton.IsOff = level == 0;
        higherButton.IsOff = level == KindLevel.Top;
        foreach (var (i, column) in chance.Index())
        {
            var rank = (Rank)i;
            column.Object.SetActive(banner.Chances.Ranks.Contains(rank));
            if (!column.Object.ActiveSelf)
                continue;
            var value = banner.Chances.Percent(level, rank);
            grade[i].Sprite = Sprites.Get($"grade_{rank}");
            percent[i].Text = NumberText.Percent((double)value);
            column.Alpha = value > 0 ? 1 : NeverAlpha;
        }
    }

    private string GearNote()
    {
        var tenths = Enumerable.Range(1, 10).CountBy(RandomRewards.StarOf);
        var stars = string.Join("     ", tenths.Select(star => $"{Stars.Row(star.Key + 1)} {star.Value * 10}%"));
        return banner.Kind == Summon_type.Weapon ? $"{stars}\n{Texts.Get("SummonBowKindsInfo")}" : stars;
    }

    private void ListSkills(SkillBanner skills)
    {
        if (skills.IsSpecial)
            AddSection(
                Texts.Format("SummonGuaranteed", SkillBanner.GuaranteeEvery),
                Of(MoneyVisualType.SkillSSS, skills.JobSkills)
            );
        AddSection(Texts.Get("SummonEquallyLikely"), Of(MoneyVisualType.SkillD, skills.Pool));
    }

    private void ListCompanions()
    {
        var featured = (banner as FeaturedBanner)?.Species ?? [];
        var all = ZirerDatabase.Instance.GetAllStandardZirersOriNum(-1).Union(featured).OrderDescending().ToArray();
        if (featured.Count > 0)
            AddSection(Texts.Get("PickupSummonInfo"), Companions(featured, Rank.SSS));
        foreach (var rank in banner.Chances.Ranks.Reverse())
        {
            var percent = banner.Chances.Percent(level, rank);
            if (percent > 0 || featured.Count > 0)
                AddSection(
                    $"{rank}  {NumberText.Percent((double)percent)}",
                    Companions(rank == Rank.SSS ? all.Except(featured) : all, rank)
                );
        }
    }

    private static IEnumerable<Reward> Companions(IEnumerable<int> species, Rank rank) =>
        Of(MoneyVisualType.Zirer, species.Select(each => ZirerBanner.NumberOf(each, rank)));

    private static IEnumerable<Reward> Of(MoneyVisualType type, IEnumerable<int> indexes) =>
        indexes.Select(index => new Reward(type, 0, index));

    private void AddSection(string heading, IEnumerable<Reward> items)
    {
        var made = section.Create(list.Content.Object);
        made.InChildren<Label>()!.Text = heading;
        var grid = made.Find("entries")!;
        foreach (var (type, _, index) in items)
        {
            var item = ItemSpriteSo.Particular(type, index)!;
            var view = entry.Create(grid);
            view.Find("frame")!.Get<Image>()!.Sprite = Sprites.Get($"slot_{item.Rank}");
            view.Find("picture")!.Get<Image>()!.Sprite = item.Picture;
            view.InChildren<Label>()!.Text = item.Name;
        }
    }
}
