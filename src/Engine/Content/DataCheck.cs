namespace Engine;

/// <summary>What the build asks of data assets, so that the running game need not.</summary>
public static class DataCheck
{
    /// <param name="path">Beneath the folder of data assets.</param>
    /// <param name="json">What the file holds.</param>
    /// <param name="exists">Whether there is such a "sprite", "term" … of that name.</param>
    public static IReadOnlyList<Fault> Run(string path, byte[] json, Func<string, string, bool> exists)
    {
        var faults = new List<Fault>();
        var name = DataFiles.NameOf(path).Split('/', '.')[0];
        if (EngineUsers.Assemblies.SelectMany(a => a.GetTypes()).Where(t => t.Name == name).ToList() is not [var type])
            return [new(new(path, 1), $"there is not exactly one class {name}")];
        DataReader? reader = null;
        reader = new DataReader(path, json, new DataTypes(), faults)
        {
            Resolve = (value, offset) =>
            {
                faults.AddRange(
                    value
                        .Names.Where(n => !exists(n.Kind, n.Name))
                        .Select(n => new Fault(reader!.At(offset), $"there is no {n.Kind} \"{n.Name}\""))
                );
                return value.Names.Count == 0 ? value.Get() : null;
            },
        };
        reader.Read(type);
        return faults;
    }
}
