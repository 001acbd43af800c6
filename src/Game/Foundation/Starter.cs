using Engine;

namespace Game;

/// <summary>Something that runs from the start of the game scene. Every derived class is found by itself.</summary>
public abstract class Starter
{
    /// <param name="life">Ends with the game scene: the owner for listeners and tasks.</param>
    public abstract void Begin(SceneObject life);
}
