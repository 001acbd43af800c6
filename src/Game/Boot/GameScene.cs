using Engine;

namespace Game.Boot;

/// <summary>Starts the game scene, step by step.</summary>
public sealed class GameScene : Component
{
    public override void OnStart()
    {
        foreach (var starter in Discover.All<Starter>())
            starter.Begin(Object);
    }
}
