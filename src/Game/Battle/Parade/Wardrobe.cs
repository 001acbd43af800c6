using Engine;

namespace Game.Battle.Parade;

/// <summary>Reads the pictures of the next chapter while this one goes on, one a frame, and gives back what is no longer seen.</summary>
static class Wardrobe
{
    private static readonly string[] layers = ["sky", "far", "near", "ground"];

    public static async Task ChangeOver(ParadeData.Chapter from, ParadeData.Chapter to, CancellationToken ct)
    {
        // Without anybody who looks, no picture has been read yet.
        if (Sprites.Get($"bg{from.Landscape}_sky") is not { Page.IsReady: true })
            return;
        foreach (var layer in layers)
            Sprites.Get($"bg{to.Landscape}_{layer}")?.Page.Prepare();
        foreach (var name in (string[])[to.Castle, .. to.Companions, .. to.Monsters, to.Boss])
        {
            await Frames.Next(ct);
            if (name != "")
                Skeletons.Get(name)?.Prepare();
        }
    }
}
