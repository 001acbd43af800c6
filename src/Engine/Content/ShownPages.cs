namespace Engine;

/// <summary>The atlas pages that a part of a scene shows.</summary>
public static class ShownPages
{
    /// <summary><see cref="PageBudget"/> releases pages that were not used for two seconds.</summary>
    private const float SecondsBetweenUses = 1;

    /// <summary>After that time the first picture waits for the rest, on a very slow machine or in a hidden window.</summary>
    private const float MaxHiddenSeconds = 2;

    /// <summary>So much may wait in main memory for its upload. More would add to what the last screen still holds.</summary>
    private const long MaxWaitingBytes = 16L << 20;

    private static readonly Rect Everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);

    public static HashSet<Page> Of(SceneObject root, bool activeOnly = false)
    {
        List<Visual> visuals = [];
        root.InChildren(visuals, activeOnly);
        return [.. visuals.SelectMany(Of)];
    }

    /// <summary>The pages of everything that is active now.</summary>
    /// <param name="without">What is about to close.</param>
    public static IEnumerable<Page> OfScene(SceneObject? without = null)
    {
        List<Visual> visuals = [];
        Scenes.FindAll(visuals, activeOnly: true);
        return visuals.Where(visual => without == null || !visual.Object.IsUnder(without)).SelectMany(Of);
    }

    /// <summary>The pages of what can be seen of an object now, without what lies outside of its lists.</summary>
    public static HashSet<Page> InView(SceneObject root)
    {
        HashSet<Page> pages = [];
        AddPagesInView(root, Everywhere, pages);
        return pages;
    }

    /// <summary>Loads the pages of the whole scene side by side; its first picture would load them one by one.</summary>
    public static void PrepareScene()
    {
        foreach (var page in OfScene())
            page.Prepare();
    }

    /// <summary>
    /// Has the pages of what is about to close, or has just closed, released first. Together with those of the next
    /// screen they would take more than the limit.
    /// </summary>
    public static void LetGo(SceneObject root) =>
        App.Current.Shared<PageBudget>().LetGo(Of(root, activeOnly: root.Active));

    /// <summary>
    /// Waits until these pages are in video memory: other threads read them, and each frame uploads some. Otherwise the
    /// next picture would load them all. Without video memory there is no wait.
    /// </summary>
    public static async Task Load(IReadOnlyCollection<Page> pages, CancellationToken ct)
    {
        var renderer = App.Current.Shared<Renderer>();
        var end = Time.RealNow + MaxHiddenSeconds;
        while (renderer.HasVideoMemory && !AreLoaded(pages, renderer) && Time.RealNow < end)
            await Frames.Next(ct);
    }

    /// <summary>
    /// As <see cref="Load"/>, in place of the pages of what closes. It is drawn no more, but the window keeps its last
    /// picture.
    /// </summary>
    public static async Task LoadInPlaceOf(SceneObject closing, IReadOnlyCollection<Page> pages, CancellationToken ct)
    {
        var group = closing.GetOrAdd<Group>();
        var alpha = group.Alpha;
        group.Alpha = 0;
        Display.KeepsPicture = true;
        LetGo(closing);
        try
        {
            await Load(pages, ct);
        }
        finally
        {
            group.Alpha = alpha;
            Display.KeepsPicture = false;
        }
    }

    /// <summary>Hides what has just appeared until the pages in view are loaded, as by <see cref="Load"/>.</summary>
    public static async Task HideUntilLoaded(SceneObject root, CancellationToken ct)
    {
        var renderer = App.Current.Shared<Renderer>();
        if (!renderer.HasVideoMemory)
            return;
        var group = root.GetOrAdd<Group>();
        var alpha = group.Alpha;
        group.Alpha = 0;
        try
        {
            var end = Time.RealNow + MaxHiddenSeconds;
            do await Frames.End(ct);
            while (!AreLoaded(InView(root), renderer) && Time.RealNow < end);
        }
        finally
        {
            group.Alpha = alpha;
        }
    }

    private static bool AreLoaded(IReadOnlyCollection<Page> pages, Renderer renderer)
    {
        var waiting = 0L;
        foreach (var page in pages)
        {
            if (page.IsInMemory || waiting < MaxWaitingBytes)
                page.Prepare();
            if (!page.IsIrreplaceable && !renderer.IsUploaded(page))
                waiting += page.Bytes;
        }
        return waiting == 0;
    }

    // A long list shows few of its pictures at a time.
    private static void AddPagesInView(SceneObject at, Rect view, HashSet<Page> pages)
    {
        foreach (var visual in at.Components.OfType<Visual>())
        {
            if (visual.IsIn(view))
                pages.UnionWith(Of(visual));
        }
        if (at.Get<Clip>() is { } clip)
            view = view.Intersect(clip.Box.Rect.Transform(at.Matrix));
        if (view.Width <= 0 || view.Height <= 0)
            return;
        foreach (var child in at.Children.Where(child => child.Active))
            AddPagesInView(child, child.OwnSpace == null ? view : Everywhere, pages);
    }

    private static IEnumerable<Page> Of(Visual visual) =>
        visual switch
        {
            Skeleton figure => figure.Pages,
            IShowsSprite { Sprite: { } sprite } => [sprite.Page],
            _ => [],
        };

    /// <summary>Loads pages that will be drawn soon, and keeps them until it is cancelled.</summary>
    public static async Task Keep(IReadOnlyCollection<Page> pages, CancellationToken ct)
    {
        while (true)
        {
            await Load(pages, ct);
            foreach (var page in pages)
                page.Prepare();
            await Frames.Delay(Clock.Real, SecondsBetweenUses, ct);
        }
    }
}
