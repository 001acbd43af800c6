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
    Season,
    AccountOnce,
}

public static class LimitTexts
{
    /// <summary>What may still be bought: "Left today: 2/3".</summary>
    public static string Left(this ProductLimitType type, int left, int limit) =>
        type == ProductLimitType.Unlimited ? Texts.Get("Unlimited") : Texts.Format($"{type}Left", left, limit);
}
