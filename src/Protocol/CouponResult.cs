namespace Protocol;

public enum CouponResult
{
    Sent = 1,
    UsedBefore = 2,
    Expired = 3,
    Unknown = 4,

    /// <summary>For a newer version of the game.</summary>
    NeedsUpdate = 5,
}
