using Engine;

namespace Game.Battle;

/// <summary>The bits of a collider's kind. Templates write <c>kind="arrow" seeks="monster"</c>.</summary>
[NamedValues]
public static class ColliderKind
{
    public const uint Monster = 1 << 1;
    public const uint Castle = 1 << 2;
    public const uint Arrow = 1 << 3;
}
