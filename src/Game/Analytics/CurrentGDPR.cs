/*
 * Keeps the player's consent answers in Prefs and derives from them what is allowed. Stored reads
 * a fresh copy on each call and Store writes one back; QVAnalytics turns the result into consent
 * signals.
 */
using Engine;

namespace Game;

/// <summary>
/// The player's answers in the standard form of the consent framework: texts of '0' and '1', with one place for each
/// purpose or vendor, counted from 1.
/// </summary>
public sealed record CurrentGDPR(
    bool IsGDPR,
    string Purposes,
    string Vendors,
    string PurposeInterests = "",
    string VendorInterests = ""
)
{
    /// <summary>
    /// A place counted from 1, so the answer is the character at index 754.
    /// </summary>
    public const int AdVendor = 755;

    private const string AppliesKey = "IABTCF_gdprApplies";
    private const string PurposesKey = "IABTCF_PurposeConsents";
    private const string VendorsKey = "IABTCF_VendorConsents";
    private const string PurposeInterestsKey = "IABTCF_PurposeLegitimateInterests";
    private const string VendorInterestsKey = "IABTCF_VendorLegitimateInterests";

    private static readonly int[] NeedConsent = [1, 3, 4];
    /// <summary>
    /// Either consent or legitimate interest is enough for these, but each needs the vendor's
    /// answer of the same kind.
    /// </summary>
    private static readonly int[] NeedConsentOrInterest = [2, 7, 9, 10];

    public static CurrentGDPR Stored =>
        new(
            Prefs.Get(AppliesKey, 0) == 1,
            Prefs.Get(PurposesKey, ""),
            Prefs.Get(VendorsKey, ""),
            Prefs.Get(PurposeInterestsKey, ""),
            Prefs.Get(VendorInterestsKey, "")
        );

    /// <summary>
    /// Asks for purpose 1 alone, without the vendor's consent.
    /// </summary>
    public bool AllowsStorage => Has(Purposes, 1);

    public bool CanShowPersonalizedAds =>
        NeedConsent.All(HasConsent)
        && NeedConsentOrInterest.All(purpose => HasConsent(purpose) || HasInterest(purpose));

    public void Store()
    {
        Prefs.Set(AppliesKey, IsGDPR ? 1 : 0);
        Prefs.Set(PurposesKey, Purposes);
        Prefs.Set(VendorsKey, Vendors);
        Prefs.Set(PurposeInterestsKey, PurposeInterests);
        Prefs.Set(VendorInterestsKey, VendorInterests);
        Prefs.Save();
    }

    /// <summary>
    /// A text that is too short, or empty, counts as no: in "101" place 3 is granted, while place 4
    /// reads the default character and is refused.
    /// </summary>
    private static bool Has(string answers, int place) => answers.ElementAtOrDefault(place - 1) == '1';

    private bool HasConsent(int purpose) => Has(Purposes, purpose) && Has(Vendors, AdVendor);

    private bool HasInterest(int purpose) => Has(PurposeInterests, purpose) && Has(VendorInterests, AdVendor);
}
