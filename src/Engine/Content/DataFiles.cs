namespace Engine;

/// <summary>
/// Maps asset names to files: "T.json" is the asset of class T, "T/fire.json" a named one. Lower-case folders only
/// group files. Of two files with one name, the later path wins.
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
