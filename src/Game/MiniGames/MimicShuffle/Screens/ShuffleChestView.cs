using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A chest of the mimic shuffle, with its lid and what is inside.</summary>
public sealed class ShuffleChestView : Component
{
    private const float LidY = 0.32f;
    private const float LidLift = 0.9f;
    private const float LidDegrees = 24;

    /// <summary>For each unit above or below the line.</summary>
    private const float LeanDegrees = 12;

    [Wired(".")]
    private SortGroup group = null!;

    [Wired]
    private SceneObject lid = null!,
        content = null!,
        gem = null!,
        mimic = null!;

    [Wired]
    private Skeleton figure = null!;

    public void Show(MimicShuffle.Chest chest)
    {
        Object.LocalPosition = chest.Position;
        Object.LocalAngle = -LeanDegrees * Math.Sign(chest.Offset.X) * Math.Abs(chest.Offset.Y);
        group.Order = -Math.Sign(chest.Offset.Y);
        lid.LocalPosition = new Vector2(0, LidY + LidLift * chest.Lid);
        lid.LocalAngle = LidDegrees * chest.Lid;
        content.SetActive(chest.Shown > 0);
        content.LocalScale = new Vector2(chest.Shown);
        gem.SetActive(!chest.HoldsMimic);
        mimic.SetActive(chest.HoldsMimic);
    }

    public void Reveal(MimicShuffle.Chest chest)
    {
        Show(chest);
        if (!chest.HoldsMimic)
        {
            gem.Pop(0, 0.35f);
            return;
        }
        mimic.Pop(1.6f, 0.9f);
        figure.PlayOnce("attack", then: "idle");
    }
}
