namespace Engine;

/// <summary>The atlas pages that a part of a scene shows.</summary>
public static class ShownPages
{
    /// <summary><see cref="PageBudget"/> releases pages that were not used for two seconds.</summary>
    private const float SecondsBetweenUses = 1;

    public static HashSet<Page> Of(SceneObject root, bool activeOnly = false)
    {
        List<IShowsSprite> views = [];
        List<Skeleton> figures = [];
        root.InChildren(views, activeOnly);
        root.InChildren(figures, activeOnly);
        return
        [
            .. views.Select(view => view.Sprite?.Page).OfType<Page>(),
            .. figures.SelectMany(figure => figure.Data?.Pages ?? []),
        ];
    }

    /// <summary>Loads the pages of the whole scene side by side; its first picture would load them one by one.</summary>
    public static void PrepareScene()
    {
        foreach (var page in Scenes.Tree.Roots.SelectMany(root => Of(root, activeOnly: true)))
            page.Prepare();
    }

    /// <summary>Loads pages that will be drawn soon, and keeps them until it is cancelled.</summary>
    public static async Task Keep(IReadOnlyCollection<Page> pages, CancellationToken ct)
    {
        while (true)
        {
            foreach (var page in pages)
                page.Prepare();
            await Frames.Delay(Clock.Real, SecondsBetweenUses, ct);
        }
    }
}
