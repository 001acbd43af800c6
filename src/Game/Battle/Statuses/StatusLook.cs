using Engine;

namespace Game.Battle;

public enum MarkAnchor
{
    Feet,
    Chest,
    Head,
}

/// <summary>How a type of status effect shows; the table has the order of the types.</summary>
public sealed class StatusLook
{
    public StatusEffectType Type { get; init; }

    [Names("term")]
    public string Name { get; init; } = "";
    public Color Tint { get; init; } = Color.White;

    /// <summary>Stands before the numbers of its ticks, and in the damage meter.</summary>
    public Sprite? Icon { get; init; }

    /// <summary>Stands under a boss's health bar.</summary>
    public Sprite? BarIcon { get; init; }
    public Sprite? Mark { get; init; }
    public float MarkWidth { get; init; }
    public Color MarkColor { get; init; } = Color.White;
    public MarkAnchor Anchor { get; init; }
    public Template? Burst { get; init; }

    private string? iconTag;

    public static StatusLook Of(StatusEffectType type) => Assets.Table<StatusLook>()[(int)type - 1];

    public static string IconTag(StatusEffectType type) =>
        type != StatusEffectType.Null && Of(type) is { Icon: { } icon } look
            ? look.iconTag ??= $"<sprite name=\"{icon.Name}\">"
            : "";
}
