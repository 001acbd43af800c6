using Engine;

namespace Game.Screens;

/// <summary>One of the charts. Its nodes are made when it is first shown.</summary>
public sealed class ConquestPage : Component
{
    private const float FadeSeconds = 0.3f;

    private readonly List<ConquestNode> nodes = [];

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Template node = null!;

    [Wired]
    private int map = 0;
    private Tween fade;

    public Signal<ConquestNode> Clicked { get; } = new();

    /// <summary>The first node that is still to be won, or the last one of a finished map.</summary>
    public ConquestNode Next =>
        nodes.Where(each => !each.Data.IsCleared).MinBy(each => each.Data.Node) ?? nodes.MaxBy(each => each.Data.Node)!;

    public void Show()
    {
        Object.SetActive(true);
        if (nodes.Count == 0)
            CreateNodes();
        nodes.ForEach(each => each.Refresh());
        group.BlocksTouch = true;
        fade.Cancel();
        fade = group.FadeTo(1, FadeSeconds);
    }

    public void Hide()
    {
        group.BlocksTouch = false;
        fade.Cancel();
        fade = group.FadeTo(0, FadeSeconds, new TweenOptions(Done: () => Object.SetActive(false)));
    }

    // From back to front.
    private void CreateNodes()
    {
        var size = Object.Get<Box>()!.Size;
        foreach (var data in Conquest.NodesOf(map).OrderBy(data => data.Y))
        {
            var made = node.Create<ConquestNode>(Object);
            made.Init(data, size);
            made.Button.Clicked.Add(() => Clicked.Raise(made));
            nodes.Add(made);
        }
    }
}
