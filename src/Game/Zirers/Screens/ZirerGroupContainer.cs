using Engine;

namespace Game.Screens;

/// <summary>A scrolling list of species. Its rows are made when first needed, and then reused.</summary>
public sealed class ZirerGroupContainer : Component
{
    private const float DoubleClickSeconds = 0.35f;

    [Wired(".")]
    private Scroll scroll = null!;

    [Wired("group")]
    private Template groupTemplate = null!;

    private readonly List<ZirerGroup> groups = [];
    private (int Number, double At)? lastClick;

    /// <summary>Carries the number; also raised for both clicks of a double click.</summary>
    public Signal<int> Clicked { get; } = new();
    public Signal<int> DoubleClicked { get; } = new();

    public IEnumerable<ZirerItem> Items =>
        groups.Where(group => group.Object.ActiveSelf).SelectMany(group => group.Items);

    /// <param name="numbers">Whole species, in ascending order.</param>
    public void Show(IEnumerable<int> numbers)
    {
        int[][] species = [.. numbers.Chunk(ZirerDatabase.RanksPerGroup)];
        while (groups.Count < species.Length)
            AddGroup();
        foreach (var (index, group) in groups.Index())
        {
            group.Object.SetActive(index < species.Length);
            if (index < species.Length)
                group.Show(species[index]);
        }
    }

    public ZirerItem? GetZirerItemUI(int number) => Items.FirstOrDefault(item => item.ZirerNum == number);

    /// <summary>Centres a companion's cell, or goes to the top when it is not listed.</summary>
    public void ScrollTo(int number, bool animated)
    {
        if (GetZirerItemUI(number) is { } item)
            scroll.CenterOnItem(item.Object.Get<Box>()!, animated);
        else
            scroll.ScrollToTop(animated);
    }

    private void AddGroup()
    {
        var group = groupTemplate.Create<ZirerGroup>(scroll.Content.Object);
        foreach (var item in group.Items)
            item.Cell.Clicked.Add(() => OnClick(item.ZirerNum), this);
        groups.Add(group);
    }

    private void OnClick(int number)
    {
        var isSecond = lastClick is { } last && last.Number == number && Time.RealNow - last.At <= DoubleClickSeconds;
        lastClick = isSecond ? null : (number, Time.RealNow);
        Clicked.Raise(number);
        if (isSecond)
            DoubleClicked.Raise(number);
    }
}
