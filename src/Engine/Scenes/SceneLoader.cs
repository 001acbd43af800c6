/*
 * Replaces the current scene's roots with a newly built one. Load downloads the pack if needed,
 * prepares the template and builds one step per frame before it calls Swap, so the old scene stays
 * in place meanwhile; Open builds and swaps in a single call.
 */
namespace Engine;

/// <summary>Changes scenes: builds the next one over several frames, then swaps it in within one.</summary>
internal sealed class SceneLoader
{
    public string Name { get; private set; } = "";
    public Signal<string> Loaded { get; } = new();

    public void Open(string name) => Swap(name, Find(name).Build());

    /// <summary>Reads a scene's template on a worker thread.</summary>
    public Task Prepare(string name) =>
        Find(name).Blueprint is { } blueprint
            ? App.Current.Outside(_ => Task.FromResult(blueprint.Plan), CancellationToken.None)
            : Task.CompletedTask;

    public async Task Load(string name, Action<float>? progress)
    {
        var template = Find(name);
        progress?.Invoke(0);
        // Without a download the build fills the whole bar; with one, each takes half, so a build
        // step of 0.5 reports 0.5 + 0.5 * 0.5 = 0.75.
        var downloadShare = Packs.State(name) is PackState.Unknown or PackState.Completed ? 0 : 0.5f;
        if (downloadShare > 0)
            await Packs.Download(name, p => progress?.Invoke(p.Share * downloadShare), CancellationToken.None);
        await Prepare(name);
        var steps = template.Build(out var next);
        foreach (var done in steps)
        {
            progress?.Invoke(downloadShare + (1 - downloadShare) * done);
            await Frames.Next(CancellationToken.None);
        }
        progress?.Invoke(1);
        await Frames.Next(CancellationToken.None);
        Swap(name, next);
        await Frames.End(CancellationToken.None);
        Loaded.Raise(name);
    }

    private static Template Find(string name) =>
        Templates.Find("scenes/" + name) ?? throw new InvalidOperationException($"There is no scene \"{name}\".");

    private void Swap(string name, SceneObject next)
    {
        // Copied, since destroying a root removes it from Roots.
        foreach (var root in Scenes.Tree.Roots.ToArray())
        {
            if (!root.IsKept)
                root.Destroy();
        }
        // OnDisable hooks of the old roots still read the previous name; the new scene's hooks
        // read this one.
        Name = name;
        next.Release(null);
        LifeCycle.Refresh(next);
    }
}
