using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Where monsters appear: to the right of the view, wherever the camera has travelled.</summary>
public static class SpawnPlaces
{
    private const float BossViewX = 1.2f;

    private static SpawnDataSO Data => Assets.Get<SpawnDataSO>();

    /// <summary>The place at an offset from the middle of the spawn area, which leans as the road's lines do.</summary>
    public static Vector2 At(Vector2 offset) =>
        CameraController.Position + Data.SpawnCenter + offset + new Vector2(offset.Y * Battlefield.Slant, 0);

    public static Vector2 Random() =>
        At(Data.SpawnSize * new Vector2(Chance.Float(-0.5f, 0.5f), Chance.Float(-0.5f, 0.5f)));

    public static Vector2 Boss() => new(CameraController.FromView(new Vector2(BossViewX, 0)).X, Data.BossYPosition);
}
