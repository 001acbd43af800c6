using Engine;

namespace Game.Battle;

/// <summary>What a tap looks for under the pointer. Arrows and blows measure their distances themselves.</summary>
[NamedValues]
public static class ColliderKind
{
    public const uint Monster = 1;
}
