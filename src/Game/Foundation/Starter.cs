using Engine;

namespace Game;

/// <summary>Code that runs when the game scene starts. Every derived class is discovered automatically.</summary>
public abstract class Starter
{
    /// <param name="life">Destroyed with the game scene; use it as the owner of listeners and tasks.</param>
    public abstract void Begin(SceneObject life);
}
