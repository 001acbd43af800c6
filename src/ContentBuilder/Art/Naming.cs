namespace ContentBuilder;

/// <summary>
/// How a recipe names what it makes: {drawing} and {row} stand for what it is made of, {nn} for a running number of two
/// digits that begins at <c>from</c>, or at 1.
/// </summary>
internal sealed class Naming(XmlFields recipe, string? usual = null)
{
    private readonly string name = usual == null ? recipe.Text("name") : recipe.Text("name", usual);
    private int number = (int)recipe.Number("from", 1);

    public string Next(string drawing, string row) =>
        name.Replace("{drawing}", drawing).Replace("{row}", row).Replace("{nn}", $"{number++:00}");
}
