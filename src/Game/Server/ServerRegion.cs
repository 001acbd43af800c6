using System.Globalization;
using Engine;

namespace Game;

/// <summary>What the regions of the server are called.</summary>
public static class ServerRegion
{
    private static readonly (string Name, string Short, string Language, string Own)[] Regions =
    [
        ("Korea", "KOR", "Korean", "한국"),
        ("US", "US", "", ""),
        ("Japan", "JPN", "Japanese", "日本"),
        ("Taiwan", "CHT", "Chinese", "中文"),
        ("Europe", "EU", "", ""),
    ];

    public static string NameOf(int region) =>
        region >= 1 && region <= Regions.Length ? Regions[region - 1].Name : "Global";

    /// <summary>Region and server, as in KOR-3; the player's own without a number.</summary>
    public static string ServerName(int serverNo = 0) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{DisplayNameOf(Identity.Ins.Region)}-{(serverNo >= 1 ? serverNo : Identity.Ins.ServerNumber)}"
        );

    /// <summary>As its players call it.</summary>
    public static string DisplayNameOf(int region)
    {
        var language = Texts.Language;
        if (region >= 1 && region <= Regions.Length)
        {
            var known = Regions[region - 1];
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

public sealed partial class QVServerAction
{
    public string GetServerRegionName() => ServerRegion.NameOf(iServerRegion);

    public string GetServerDisplayName(int serverNo = 0) => ServerRegion.ServerName(serverNo);
}
