/*
 * Draws one node of the conquest chart. Init runs once the node's data is known and sets what
 * stays fixed: its place, its scale and the companion of a ruin. Refresh then draws what depends
 * on progress, and can be repeated; it reads Data, so Init has to come first.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A node on the chart: its building, its name plate, and the companion that is held there.</summary>
public sealed class ConquestNode : Component
{
    private const float FortScale = 0.21f;
    private const float SpecialScale = 0.26f;

    [Wired]
    private ConquestMarker marker = null!;

    [Wired("marker")]
    private HighlightGroup lockGroup = null!;

    [Wired]
    private SceneObject ring = null!,
        glow = null!,
        lockObj = null!,
        companion = null!;

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private Label stageLabel = null!;

    [Wired]
    public Button Button { get; private set; } = null!;

    public ConquestSpawnData Data { get; private set; } = null!;

    /// <summary>From the chart's middle.</summary>
    public Vector2 Place => Object.Get<Box>()!.Place;

    public bool IsSelected
    {
        set => ring.SetActive(value);
    }

    /// <summary>On the chart a camp looks like a fort.</summary>
    private ConquestSite Look => Data.Site == ConquestSite.Camp ? ConquestSite.Fort : Data.Site;

    public void Init(ConquestSpawnData data, Vector2 chartSize)
    {
        Data = data;
        Object.Name = $"node{data.Node}";
        // The data counts from the upper left corner with Y downwards, the place from the middle
        // with Y upwards. On a chart of 1000 by 800, a node at (100, 50) lands at (-400, 350).
        Object.Get<Box>()!.Place = new Vector2(data.X - chartSize.X / 2, chartSize.Y / 2 - data.Y);
        marker.Object.LocalScale = ring.LocalScale = new Vector2(Look == ConquestSite.Fort ? FortScale : SpecialScale);
        if (Look != ConquestSite.Ruin)
            return;
        glow.SetActive(true);
        companion.SetActive(true);
        // Mirrors the figure on the right half of the chart. It reads Place, which must be set by
        // then.
        companion.LocalScale = new Vector2(Place.X < 0 ? 1 : -1, 1);
        ZirerImageDataSO.Dress(figure, data.ZirerIndex);
        figure.Play("idle", loop: true);
    }

    public void Refresh()
    {
        marker.Show(Look, Data.IsCleared);
        stageLabel.Text = Data.Label;
        // A node that is too strong is dimmed like a locked one, but keeps its button and shows no
        // lock, since it may be attacked all the same.
        lockGroup.SetActiveState(!Data.IsLocked && !Data.IsTooStrong);
        lockObj.SetActive(Data.IsLocked);
        Button.Interactable = !Data.IsLocked;
    }
}
