/*
 * Names the text fields that describe a device and the campaign behind it, and gathers their keys
 * in one list. All takes its first part from Campaign, so a new campaign entry joins it by itself.
 * Static initializers run in textual order, so Campaign must stay above All, which would otherwise
 * be built from null and fail when the class is first used.
 */
namespace Protocol;

/// <summary>The fields of the action <c>funnel_attr_put</c>. All are texts.</summary>
public static class AttributionFields
{
    public const int MaxLength = 256;

    /// <summary>
    /// A device field added here reaches All only when it is listed there too.
    /// </summary>
    public const string DeviceUuid = "abDeviceUUID";
    public const string OsVersion = "abOsVer";
    public const string AdvertisingId = "abGaid";
    public const string LimitsTracking = "abLat";
    public const string AppSetId = "abAppSetId";
    public const string Model = "abDevModel";
    public const string Manufacturer = "abManufacturer";

    /// <summary>The fields that describe a campaign, each with its key in the query of a link.</summary>
    public static IReadOnlyList<(string Key, string LinkKey)> Campaign { get; } =
    [
        ("abChannel", "attributedChannel"),
        ("abCampaign", "attributedCampaign"),
        ("abAdGroup", "attributedAdGroup"),
        ("abAdCreative", "attributedAdCreative"),
        ("abContent", "attributedContent"),
        ("abTerm", "attributedTerm"),
        ("abSubId", "attributedSubPublisher"),
        ("abSubId1", "attributedSubSubPublisher1"),
        ("abSubId2", "attributedSubSubPublisher2"),
        ("abSubId3", "attributedSubSubPublisher3"),
    ];

    // csharpier-ignore
    public static IReadOnlyList<string> All { get; } =
    [
        .. Campaign.Select(entry => entry.Key),
        DeviceUuid, OsVersion, AdvertisingId, LimitsTracking, AppSetId, Model, Manufacturer,
    ];
}
