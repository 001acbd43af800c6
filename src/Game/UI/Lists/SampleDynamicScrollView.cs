using Engine;

namespace Game;

public sealed record SampleDynamicScrollViewData(string Text);

/// <summary>A minimal example list: rows of text, each as tall as its text.</summary>
public sealed class SampleDynamicScrollView
    : DynamicScrollView<SampleDynamicScrollViewData, SampleDynamicScrollViewItem>
{
    [Wired("cell")]
    private Template cellPrefab = null!;

    [Wired]
    private float cellMinSize = 40;

    [Wired]
    private float cellSpace = 6;

    protected override Template Template => cellPrefab;
    protected override float MinSize => cellMinSize;
    protected override float Space => cellSpace;
}

public sealed class SampleDynamicScrollViewItem : DynamicScrollViewItem<SampleDynamicScrollViewData>
{
    [Wired("words")]
    private Label text = null!;

    [Wired(".")]
    private Fit? fitter;

    public override Fit? SizeFitter => fitter;

    public override void OnUpdate(SampleDynamicScrollViewData data) => text.Text = data.Text;
}
