/*
 * Turns companion numbers into species and rank and back, and answers which companions are
 * released or standard. The static methods are plain arithmetic or look into the species table.
 * The instance keeps two sets of species, filled in OnWake from the table and then adjusted by
 * ApplySettings, which runs again whenever the game settings change. The released list and its
 * lookup by element are derived from those sets, and the queries read them, so they give nothing
 * useful before OnWake.
 */
using Engine;

namespace Game;

/// <summary>
/// The numbering of companions (species times five plus rank), and which of them the server's settings have released.
/// </summary>
public sealed class ZirerDatabase : Singleton<ZirerDatabase>
{
    public const int RanksPerGroup = DB_PlayerGameData.ZirerEvolutionCount;

    private readonly HashSet<int> releasedSpecies = [];
    private readonly HashSet<int> standardSpecies = [];
    /// <summary>
    /// Replaced as a whole by ApplySettings, so a list handed out earlier does not change under its
    /// reader.
    /// </summary>
    private int[] released = [];
    private ILookup<ZirerType, int> releasedByElement = null!;

    public static int ZirerTotalCount => Species.Length * RanksPerGroup;
    private static ZirerSpecies[] Species => Assets.Get<ZirerDatabaseSO>().Species;

    public static int GetGroupNumber(int number) => number / RanksPerGroup;

    /// <summary>
    /// Takes a species, not a companion's number: species 5 gives 5 * 5 + 4 = 29.
    /// </summary>
    public static int GetSSSNumber(int species) => species * RanksPerGroup + (int)ZirerRank.SSS;

    public static ZirerRank GetZirerRank(int number) => (ZirerRank)(number % RanksPerGroup);

    /// <summary>
    /// Keeps the species and swaps the rank: 7 is species 1, so its SSS form is 1 * 5 + 4 = 9.
    /// </summary>
    public static int WithRank(int number, ZirerRank rank) => GetGroupNumber(number) * RanksPerGroup + (int)rank;

    /// <summary>The five numbers of a companion's species, from B to SSS.</summary>
    public static int[] RanksOf(int number) => [.. Enumerable.Range(WithRank(number, ZirerRank.B), RanksPerGroup)];

    public static bool IsSSS(int number) => GetZirerRank(number) == ZirerRank.SSS;

    public static ZirerType GetZirerType(int number) => Species[GetGroupNumber(number)].Element;

    public static bool IsMeleeZirer(int number) => Species[GetGroupNumber(number)].Attack == ZirerAttackType.Melee;

    public static bool IsRangeZirer(int number) => !IsMeleeZirer(number);

    public override void OnWake()
    {
        base.OnWake();
        // The table's own flags come first, so that the settings can still withdraw a species
        // released there.
        releasedSpecies.UnionWith(Enumerable.Range(0, Species.Length).Where(species => Species[species].IsReleased));
        standardSpecies.UnionWith(Enumerable.Range(0, Species.Length).Where(species => Species[species].IsStandard));
        ApplySettings();
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, ApplySettings, this);
    }

    /// <summary>
    /// The sign check is needed because integer division rounds towards zero: -1 / 5 is 0, which
    /// would pass for species 0.
    /// </summary>
    public bool IsZirerReleased(int number) => number >= 0 && releasedSpecies.Contains(GetGroupNumber(number));

    /// <summary>Wraps around at both ends; the current number when nothing is released.</summary>
    /// <param name="direction">1 or -1.</param>
    public int GetNextReleasedZirer(int current, int direction) =>
        Enumerable
            .Range(1, ZirerTotalCount)
            .Select(step => (current + step * direction + ZirerTotalCount) % ZirerTotalCount)
            .FirstOrDefault(IsZirerReleased, current);

    public IReadOnlyList<int> GetAllReleasedZirers() => released;

    /// <summary>The standard species and the picked one, highest first.</summary>
    /// <param name="pickNum">A species, or -1 for none.</param>
    public int[] GetAllStandardZirersOriNum(int pickNum) =>
        [.. standardSpecies.Intersect(releasedSpecies).Union(pickNum >= 0 ? [pickNum] : []).OrderDescending()];

    /// <summary>
    /// An element without released companions gives an empty sequence, as a lookup does not throw
    /// for a missing key.
    /// </summary>
    public IEnumerable<int> GetReleasedZirerNumbers(ZirerType element) => releasedByElement[element];

    public int[] GetReleasedZirersByRank(ZirerRank rank) => [.. released.Where(number => GetZirerRank(number) == rank)];

    public int[] GetReleasedMeleeZirers(ZirerType? element = null) => [.. Released(element).Where(IsMeleeZirer)];

    public int[] GetReleasedRangeZirers(ZirerType? element = null) => [.. Released(element).Where(IsRangeZirer)];

    public int[] GetReleasedStandardZirersByRank(ZirerRank rank) =>
        [.. GetReleasedZirersByRank(rank).Where(IsStandard)];

    /// <summary>
    /// Entries that are no number become -1 and are dropped with those outside the table, so
    /// "3,x,-2" yields only 3.
    /// </summary>
    private static IEnumerable<int> ParseSpecies(string list) =>
        list.Split(',')
            .Select(item => int.TryParse(item, out var species) ? species : -1)
            .Where(species => species >= 0 && species < Species.Length);

    /// <summary>
    /// Null stands for all elements.
    /// </summary>
    private IEnumerable<int> Released(ZirerType? element) => element is { } only ? releasedByElement[only] : released;

    private bool IsStandard(int number) => standardSpecies.Contains(GetGroupNumber(number));

    // The order decides for a species in several lists: standard wins over withdrawn, and withdrawn over appearing.
    private void ApplySettings()
    {
        var settings = QVGameSetting.Ins;
        // The pickup setting holds several lists, each parsed by itself, while the others are a
        // single list.
        releasedSpecies.UnionWith(settings.s_zirer_pickup_number.SelectMany(ParseSpecies));
        releasedSpecies.UnionWith(ParseSpecies(settings.s_zirer_appear_number));
        // The only step that takes a species out; the normal list below can put it back.
        releasedSpecies.ExceptWith(ParseSpecies(settings.s_zirer_disappear_number));
        releasedSpecies.UnionWith(ParseSpecies(settings.s_zirer_normal_number));
        standardSpecies.UnionWith(ParseSpecies(settings.s_zirer_normal_number));
        // Must follow all changes to the sets, since IsZirerReleased reads them. Numbers come out
        // ascending, with all five ranks of each released species.
        released = [.. Enumerable.Range(0, ZirerTotalCount).Where(IsZirerReleased)];
        // Built from the new list, so the two always agree.
        releasedByElement = released.ToLookup(GetZirerType);
    }
}
