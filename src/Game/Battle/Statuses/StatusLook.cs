using Engine;
using static Game.Define;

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
    public StatusEffectType Type;

    [Names("term")]
    public string Name = "";
    public Color Tint = Color.White;

    /// <summary>Stands before the numbers of its ticks, and in the damage meter.</summary>
    public Sprite? Icon;

    /// <summary>Stands under a boss's health bar.</summary>
    public Sprite? BarIcon;
    public Sprite? Mark;
    public float MarkWidth;
    public Color MarkColor = Color.White;
    public MarkAnchor Anchor;
    public Template? Burst;

    private string? iconTag;

    public static StatusLook Of(StatusEffectType type) => Assets.Table<StatusLook>()[(int)type - 1];

    public static string IconTag(StatusEffectType type) =>
        type != StatusEffectType.Null && Of(type) is { Icon: { } icon } look
            ? look.iconTag ??= $"<sprite name=\"{icon.Name}\">"
            : "";
}
