using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// Identifies a tab by a marker type, so that other screens can ask for it without knowing its index.
/// </summary>
public interface ITabType;

public sealed class HotDealTab : ITabType;

public sealed class GoldenJewelTab : ITabType;

public sealed class VIPTab : ITabType;

public sealed class EventTab : ITabType;

public sealed class ShopMonthTab : ITabType;

public sealed class DiaTab : ITabType;

public sealed class PackageTab : ITabType;

public sealed class NormalTab : ITabType;

public sealed class MileageTab : ITabType;

public sealed class BenefitTab : ITabType;

public sealed record ShopPopupArgs(ITabType Tab) : PopupArgs(GameScenePopupIndex.ShopPopup);

/// <summary>A tab's marker in a template, written as the name of its type.</summary>
public readonly record struct TabMark(ITabType? Type) : IParsable<TabMark>
{
    public static TabMark Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var mark) ? mark : throw new FormatException($"there is no tab type \"{text}\"");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out TabMark mark)
    {
        var type = typeof(ITabType).Assembly.GetType($"{typeof(ITabType).Namespace}.{text}");
        mark =
            type is { IsClass: true } && type.IsAssignableTo(typeof(ITabType))
                ? new((ITabType)Activator.CreateInstance(type)!)
                : default;
        return mark.Type != null;
    }
}
