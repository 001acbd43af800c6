namespace Protocol;

/// <summary>The advertisement that the server's operator has placed. The members' names are the JSON keys.</summary>
public sealed record HouseAd
{
    public const string Path = "/sdk_ad/sdk_ad_show.php";
    public const string Ok = "OK";

    /// <summary>Anything but <see cref="Ok"/> means that there is none.</summary>
    public string RESULT { get; init; } = "";
    public int rewardWaitSec { get; init; }

    /// <summary>1 lets the player close it without the reward, after <see cref="closeSec"/>.</summary>
    public int closeEnable { get; init; }
    public int closeSec { get; init; }
    public string imgUrl { get; init; } = "";
    public string linkAos { get; init; } = "";
    public string btnRewardText { get; init; } = "";

    /// <summary>The countdown's text, with {0} for the seconds.</summary>
    public string waitTextFormat { get; init; } = "";

    public string FormatWaitText(int seconds)
    {
        try
        {
            return string.Format(null, string.IsNullOrEmpty(waitTextFormat) ? "{0}" : waitTextFormat, seconds);
        }
        catch (FormatException)
        {
            return $"{seconds}";
        }
    }
}
