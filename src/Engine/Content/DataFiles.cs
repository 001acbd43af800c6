namespace Engine;

/// <summary>
/// Where the data assets lie: "T.json" is the one of class T, "T/fire.json" the named one. Folders in small letters only
/// keep files together. Of two files with one name the later one wins.
/// </summary>
public sealed class DataFiles(IEnumerable<string> paths)
{
    private readonly Dictionary<string, string> byName = paths
        .Order(StringComparer.Ordinal)
        .GroupBy(NameOf)
        .ToDictionary(g => g.Key, g => g.Last());

    public string? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>"SkillData/fire.json" for "battle/SkillData/fire.json".</summary>
    public static string NameOf(string path)
    {
        var steps = path.Replace('\\', '/').Split('/');
        return string.Join('/', steps.Where((step, i) => i == steps.Length - 1 || char.IsUpper(step[0])));
    }
}
