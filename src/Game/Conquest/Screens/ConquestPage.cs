using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One of the charts. Its nodes are made when it is first shown.</summary>
public sealed class ConquestPage : Component
{
    private const float FadeSeconds = 0.3f;

    private readonly List<ConquestNode> nodes = [];

    [Wired(".")]
    private Group group = null!;

    [Wired(".")]
    private Box box = null!;

    [Wired("contentToZoom")]
    private Box chart = null!;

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
        Move(chart.Object, Vector2.One, Vector2.Zero);
        if (nodes.Count == 0)
            CreateNodes();
        nodes.ForEach(each => each.Refresh());
        group.BlocksTouch = true;
        fade.Cancel();
        fade = group.FadeTo(1, FadeSeconds);
    }

    /// <summary>Fades out where it was seen. If it moved on with the chart, other parts of it would be loaded.</summary>
    public void Hide()
    {
        Move(chart.Object.Parent!, chart.Object.LocalScale, chart.Place);
        group.BlocksTouch = false;
        fade.Cancel();
        fade = group.FadeTo(0, FadeSeconds, new TweenOptions(Done: Leave));
    }

    private void Leave()
    {
        Object.SetActive(false);
        ShownPages.LetGo(Object);
    }

    private void Move(SceneObject parent, Vector2 scale, Vector2 place)
    {
        Object.SetParent(parent);
        Object.LocalScale = scale;
        box.Place = place;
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
