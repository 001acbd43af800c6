/*
 * Draws one node of a tree: its colour comes from the tree, its name, icon and value text from the
 * node's data, and its level from the points spent on it.
 */
using Engine;

namespace Game.Screens;

/// <summary>One node of a stat tree.</summary>
public sealed class StatSlot : Component
{
    /// <summary>
    /// Indexed by tree number, so each tree needs an entry; a tree number of 4 would be out of
    /// range.
    /// </summary>
    private static readonly Color[] TreeColors =
    [
        Color.Parse("#AE1D3B"),
        Color.Parse("#1D66DC"),
        Color.Parse("#1DBC74"),
        Color.Parse("#C6AA46"),
    ];

    [Wired]
    private Panel disc = null!;

    [Wired]
    private Image icon = null!;

    [Wired]
    private Label statName = null!,
        level = null!,
        value = null!;

    [Wired]
    private SceneObject selection = null!;

    public void Show(int tree, int node, bool isSelected)
    {
        var info = StatTrees.Node(tree, node);
        var points = StatTrees.Level(tree, node);
        disc.Color = TreeColors[tree];
        icon.Sprite = info.Icon;
        statName.Text = Texts.Get(info.Name);
        level.Number("{0}/{1}", points, info.MaxLevel);
        value.Text = info.Describe(points);
        selection.SetActive(isSelected);
    }
}
