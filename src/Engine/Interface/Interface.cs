using System.Numerics;

namespace Engine;

/// <summary>The running game's interface.</summary>
public static class Interface
{
    /// <summary>
    /// Brings layouts up to date: of one box and all beneath it, or of everything. Reading a place or a size does so by itself.
    /// </summary>
    public static void Settle(Box? only = null)
    {
        if (only != null) Settle(only.Object);
        else foreach (var root in Scenes.Tree.Roots) Settle(root);
    }

    /// <summary>All visuals that could take a press at that point, the frontmost first.</summary>
    public static void HitAll(Vector2 screen, List<Visual> frontFirst)
    {
        frontFirst.Clear();
        var layers = App.Current.Shared<Renderer>().Sorted;
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            if (layers[i] is Canvas { IsLayer: true, IsShown: true } canvas) canvas.Hit(screen, frontFirst);
        }
    }

    private static void Settle(SceneObject at)
    {
        if (!at.Active) return;
        _ = at.LocalPosition;
        foreach (var child in at.Children) Settle(child);
    }
}
