/*
 * Turns region numbers into names: the plain enum name, and a display name that joins region and
 * server number. The display name follows the game's language: a region shows its native name to
 * those who play in its language and a short code to others, and one without a row is called
 * global in the current language.
 */
using System.Globalization;
using Engine;
using Protocol;

namespace Game;

/// <summary>What the regions of the server are called.</summary>
public static class ServerRegion
{
    private static readonly Dictionary<PlayerRegion, (string Short, string Language, string Own)> DisplayNames = new()
    {
        [PlayerRegion.Korea] = ("KOR", "Korean", "한국"),
        [PlayerRegion.US] = ("US", "", ""),
        [PlayerRegion.Japan] = ("JPN", "Japanese", "日本"),
        [PlayerRegion.Taiwan] = ("CHT", "Chinese", "中文"),
        [PlayerRegion.Europe] = ("EU", "", ""),
    };

    /// <summary>
    /// A number outside the enum becomes Global instead of printing as digits.
    /// </summary>
    public static string GetServerRegionName(int region) =>
        $"{(Enum.IsDefined((PlayerRegion)region) ? (PlayerRegion)region : PlayerRegion.Global)}";

    /// <summary>Region and server, as in KOR-3; the player's own without a number.</summary>
    public static string GetServerDisplayName(int serverNo = 0) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{DisplayNameOf(Identity.Ins.Region)}-{(serverNo >= 1 ? serverNo : Identity.Ins.ServerNumber)}"
        );

    /// <summary>As its players call it.</summary>
    private static string DisplayNameOf(int region)
    {
        var language = Texts.Language;
        if (DisplayNames.TryGetValue((PlayerRegion)region, out var known))
        {
            // The length check is needed because every string starts with an empty one. The prefix
            // lets Chinese cover Chinese-TC and Chinese-SC, so Taiwan's server 3 reads 中文-3 there
            // and CHT-3 in English.
            return known.Language.Length > 0 && language.StartsWith(known.Language, StringComparison.Ordinal)
                ? known.Own
                : known.Short;
        }
        return language switch
        {
            "Korean" => "글로벌",
            "Japanese" => "グローバル",
            "Chinese-TC" or "Chinese-SC" => "全球",
            _ => "Global",
        };
    }
}
