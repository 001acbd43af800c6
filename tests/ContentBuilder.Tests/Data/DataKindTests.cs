using ContentBuilder;
using Xunit;

public sealed class DataKindTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    public abstract class Gift;

    public sealed class Coins : Gift
    {
        public int Amount;
    }

    public sealed class Shelf
    {
        public string Name { get; set; } = null!;
        public Gift[] Gifts { get; set; } = [];
        public Shelf? Next { get; set; }

        [Engine.Names("term")]
        public string Term { get; set; } = "";

        [Engine.Names("term")]
        public string[] Terms { get; set; } = [];
        public Engine.Sprite? Icon { get; set; }
        public Engine.AssetRef<Engine.SoundClip>? Tune { get; set; }
    }

    [Theory]
    [InlineData(
        """{ "name": "a", "gifts": [{ "is": "Coins", "amount": 3 }], "next": "top", "term": "Hi", "terms": ["Hi", ""] }""",
        null
    )]
    [InlineData("""{ "name": "a", "size": 3 }""", "Shelf has no \"size\"")]
    [InlineData("""{ "name": "a", "gifts": [{ "is": "Coins", "amount": "much" }] }""", "\"much\" is no Int32")]
    [InlineData(
        """{ "name": "a", "gifts": [{ "is": "Gems", "amount": [1, { }] }], "next": "top" }""",
        "there is no Gift \"Gems\""
    )]
    [InlineData("""{ "name": "a", "gifts": [{ "amount": 3 }] }""", "\"is\" has to name a kind of Gift first")]
    [InlineData("""{ "gifts": [] }""", "Shelf needs \"name\"")]
    [InlineData("""{ "name": "a", "next": "bottom" }""", "there is no Shelf \"bottom\"")]
    [InlineData("""{ "name": "a", "term": "Bye" }""", "there is no term \"Bye\"")]
    [InlineData("""{ "name": "a", "terms": ["Hi", "Ho"] }""", "there is no term \"Ho\"")]
    [InlineData("""{ "name": "a", "icon": "moon" }""", "there is no sprite \"moon\"")]
    [InlineData("""{ "name": "a", "tune": "Hum" }""", "there is no sound \"Hum\"")]
    public void Data_has_to_fit_its_class(string json, string? mistake)
    {
        Write("texts/a.csv", "term,English\nHi,Hi");
        Write("data/Shelf/top.json", """{ "name": "top" }""");
        Write("data/Shelf.json", "\n" + json);
        Assert.Equal(mistake == null ? [] : [$"data/Shelf.json(2): error CONTENT: {mistake}"], Build());
    }

    [Fact]
    public void Terms_need_English_and_the_same_places_everywhere()
    {
        Write("texts/a.csv", "term,English,German,Elvish\nOne,\"Yes, {0}\",Ja\nTwo,,Zwei\nOne,Again\n");
        Assert.Equal(
            [
                "texts/a.csv(1): error CONTENT: there is no language \"Elvish\"",
                "texts/a.csv(2): error CONTENT: the German text of \"One\" does not have the same places as the English one: {0}",
                "texts/a.csv(3): error CONTENT: the term \"Two\" has no English text",
                "texts/a.csv(4): error CONTENT: there is already a term \"One\"",
            ],
            Build()
        );

        Write("texts/a.csv", "term,English,German\nOne,\"Yes, \"\"{0}\"\"\nand no\",\n");
        Assert.Empty(Build());
        Assert.Equal("One\tYes, \"{0}\"\\nand no\n", File.ReadAllText(Path.Combine(folder, "out/texts/German")));
    }

    void Write(string path, string text)
    {
        var full = Path.Combine(folder, "in", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    IEnumerable<string> Build() =>
        Builder
            .Run(Path.Combine(folder, "in"), Path.Combine(folder, "out"), new TextKind(), new DataKind())
            .Select(m => m.ToString()[(folder.Length + "/in/".Length)..]);
}
