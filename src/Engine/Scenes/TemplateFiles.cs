namespace Engine;

/// <summary>The templates that the running game has asked for.</summary>
internal sealed class TemplateFiles
{
    private readonly Dictionary<string, Template?> known = [];

    public Template? Find(string name) => known.GetValueOrDefault(name);

    public void Add(string name, Template template) => known[name] = template;
}
