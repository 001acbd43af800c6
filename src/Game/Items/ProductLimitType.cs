using Engine;

namespace Game;

/// <summary>The period that a purchase limit is named after. The counter's own cell says when it is reset.</summary>
public enum ProductLimitType
{
    Unlimited,
    Daily,
    Weekly,
    TwoWeekly,
    Monthly,
    AccountOnce,
}

public static class LimitTexts
{
    /// <summary>"Daily 1/3".</summary>
    public static string Text(this ProductLimitType type, int count, int limit) =>
        type == ProductLimitType.Unlimited ? type.Name() : $"{type.Name()} {count}/{limit}";

    private static string Name(this ProductLimitType type) =>
        Texts.Get(
            type switch
            {
                ProductLimitType.Unlimited => "Unlimited",
                ProductLimitType.AccountOnce => "PurchasePerAccount",
                _ => $"{type}Limit",
            }
        );
}
