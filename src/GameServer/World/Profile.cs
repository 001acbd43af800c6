/*
 * Holds one snapshot of a player in the same form for real players and rivals. For a real player,
 * Of takes the cells from SaveSummary and fills the gaps with defaults, while Rival.ProfileOn
 * computes the same fields from the day. ToJson then writes the snapshot under short keys; its
 * caller passes in the stage rank, best power and guild, which the record does not hold.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>What others see of a player, real or rival.</summary>
/// <param name="Portrait">A costume's number, or 1000 plus a companion's.</param>
/// <param name="Stage">The highest cleared stage, counted from 0.</param>
/// <param name="Party">Five ranged and four melee companions; -1 for an empty place.</param>
internal sealed record Profile(
    int User,
    string Nickname,
    int Server,
    int Gender,
    int Portrait,
    int Frame,
    int Vip,
    double Power,
    int Level,
    int Job,
    int Stage,
    long PlaySeconds,
    int Companions,
    int ConquestAreas,
    int Bow,
    int Core,
    int Fortress,
    int Rampart,
    int[] Party
)
{
    private static readonly string[] Presets = ["emSlot", "emSlotB", "emSlotC", "emSlotD"];
    /// <summary>
    /// One key per companion number, from emEvol0 upwards. Of counts those whose cell is 0 or more,
    /// so a missing cell is not counted.
    /// </summary>
    private static readonly string[] CompanionKeys =
    [
        .. Enumerable.Range(0, Wire.Species * Wire.CompanionForms).Select(companion => $"emEvol{companion}"),
    ];

    /// <summary>The cells that <see cref="Of"/> reads.</summary>
    public static readonly string[] Keys =
    [
        .. "pGender profileCha profileFrm vipTier poMax pLv jobTier stgClear tPlaySec".Split(' '),
        .. "conquestCnt wp core fortress rampart zirerPreset".Split(' '),
        .. CompanionKeys,
        .. Presets.SelectMany(preset => Enumerable.Range(0, Wire.PartySize).Select(slot => $"{preset}{slot}")),
    ];

    /// <summary>A real player's, as of the last cloud save.</summary>
    public static Profile Of(Statements db, Account player)
    {
        var cells = SaveSummary.Of(db, player.User);
        // The saved preset counts from 1, so 2 picks emSlotB. A missing cell, 0 or a number above
        // 4 falls outside the array, and the first preset is used instead.
        var slots = Presets.ElementAtOrDefault(Int("zirerPreset") - 1) ?? Presets[0];
        return new Profile(
            player.User,
            player.Nickname,
            player.Server,
            Gender: Int("pGender", -1),
            Portrait: Int("profileCha"),
            Frame: Int("profileFrm"),
            Vip: Int("vipTier"),
            Power: cells["poMax"].Number<double>(),
            Level: Int("pLv", 1),
            Job: Int("jobTier"),
            Stage: Int("stgClear", -1),
            PlaySeconds: Int("tPlaySec"),
            Companions: CompanionKeys.Count(key => Int(key, -1) >= 0),
            ConquestAreas: Int("conquestCnt"),
            Bow: Int("wp"),
            Core: Int("core", -1),
            Fortress: Int("fortress", -1),
            Rampart: Int("rampart", -1),
            Party: [.. Enumerable.Range(0, Wire.PartySize).Select(slot => Int($"{slots}{slot}", -1))]
        );

        // A missing cell becomes the given default: -1 where 0 has a meaning of its own, as for
        // Stage, which counts from 0, or for a place in the party.
        int Int(string key, int missing = 0) => cells[key]?.Int() ?? missing;
    }

    /// <summary>
    /// Both powers are written as text in the invariant culture, so the decimal sign does not
    /// follow the server's locale.
    /// </summary>
    public JsonObject ToJson(int stageRank, double bestPower, string guild) =>
        new()
        {
            ["FD"] = 1,
            ["GD"] = Gender,
            ["PC"] = Portrait,
            ["PFR"] = Frame,
            ["NI"] = Nickname,
            ["VIP"] = Vip,
            ["SN"] = Server,
            ["GN"] = guild,
            ["RK"] = stageRank,
            ["POB"] = bestPower.ToString(CultureInfo.InvariantCulture),
            ["POC"] = Power.ToString(CultureInfo.InvariantCulture),
            ["PLV"] = Level,
            ["JT"] = Job,
            ["STG"] = Stage,
            ["PT"] = PlaySeconds,
            ["ELC"] = Companions,
            ["CQC"] = ConquestAreas,
            ["WP"] = Bow,
            ["CO"] = Core,
            ["FO"] = Fortress,
            ["RP"] = Rampart,
            ["EM"] = new JsonArray([.. Party.Select(number => JsonValue.Create(number))]),
        };
}
