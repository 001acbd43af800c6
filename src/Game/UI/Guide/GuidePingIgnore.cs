using Engine;

namespace Game;

/// <summary>Marks what may lie over the quest guide's target without covering it.</summary>
public sealed class GuidePingIgnore : Component;
