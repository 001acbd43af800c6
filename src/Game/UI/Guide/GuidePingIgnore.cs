using Engine;

namespace Game;

/// <summary>Marks an object that may overlap the quest guide's target without counting as covering it.</summary>
public sealed class GuidePingIgnore : Component;
