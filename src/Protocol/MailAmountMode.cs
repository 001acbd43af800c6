namespace Protocol;

/// <summary>How the value that the server gives a mail turns into the amounts of its reward lines.</summary>
public enum MailAmountMode
{
    Fixed,
    ServerValue,
    FixedMultiplied,
}

public static class MailAmounts
{
    public static long Apply(this MailAmountMode mode, long lineAmount, long serverValue) =>
        mode switch
        {
            MailAmountMode.ServerValue => serverValue,
            MailAmountMode.FixedMultiplied => long.CreateSaturating((Int128)lineAmount * Math.Max(serverValue, 1)),
            _ => lineAmount,
        };
}
