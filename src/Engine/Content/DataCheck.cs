using System.Text;

namespace Engine;

/// <summary>Validates data assets during the build, so that the running game need not.</summary>
public static class DataCheck
{
    /// <param name="path">Relative to the data folder.</param>
    /// <param name="bytes">The file's content.</param>
    /// <param name="exists">Tells whether content of a kind ("sprite", "term") and a name exists.</param>
    public static IReadOnlyList<Fault> Run(string path, byte[] bytes, Func<string, string, bool> exists)
    {
        var faults = new List<Fault>();
        var name = DataFiles.NameOf(path).Split('/', '.')[0];
        var named = GameAssemblies.Assemblies.SelectMany(a => a.GetTypes()).Where(t => t.Name == name).ToList();
        if (named is not [var type])
            return [new(new(path, 1), $"there {(named.Count == 0 ? "is no class" : "are several classes")} {name}")];
        if (path.EndsWith(".csv", StringComparison.Ordinal))
        {
            new CsvTable(path, Encoding.UTF8.GetString(bytes), faults).ReadObjects(type, CheckNames);
            return faults;
        }
        DataReader? reader = null;
        reader = new DataReader(path, bytes, new DataTypes(), faults)
        {
            Resolve = (value, offset) => value.Names.Count == 0 ? value.Get() : CheckNames(value, reader!.At(offset)),
        };
        reader.Read(type);
        return faults;

        object? CheckNames(Value value, Spot at)
        {
            foreach (var missing in value.Names.Where(n => !exists(n.Kind, n.Name)))
                faults.Add(new(at, $"there is no {missing.Kind} \"{missing.Name}\""));
            return value.Names.Count == 0 ? value.Get() : null;
        }
    }
}
