/*
 * Checks that data files fit the C# classes they fill, that texts are complete, and that names
 * used in data and code exist. The tests write small files into the content folder, and the
 * private Build runs the text, data and code kinds together, because terms written in texts are
 * used by both others. The nested classes are the targets that the JSON and CSV files describe.
 */
using ContentBuilder;
using Xunit;

public sealed class DataKindTests : ContentFixture
{
    /// <summary>
    /// Being abstract, it cannot be made itself: each gift in the data has to say first, with "is",
    /// which subclass it wants.
    /// </summary>
    public abstract class Gift;

    public sealed class Coins : Gift
    {
        public int Amount;
    }

    public sealed class Bookcase
    {
        /// <summary>
        /// Starts as null and is not nullable, so data that leaves it out is a mistake. The members
        /// that are nullable or start with a value may be missing.
        /// </summary>
        public string Name { get; set; } = null!;
        public Gift[] Gifts { get; set; } = [];
        public Bookcase? Next { get; set; }

        [Engine.Names("term")]
        public string Term { get; set; } = "";

        /// <summary>
        /// Each entry is looked up by itself: "Hi", "Ho" fails for "Ho" alone. In a CSV cell,
        /// spaces separate the entries.
        /// </summary>
        [Engine.Names("term")]
        public string[] Terms { get; set; } = [];
        /// <summary>
        /// For this and the next two members the type decides where a name is looked up: among
        /// sprites, sounds or templates.
        /// </summary>
        public Engine.Sprite? Icon { get; set; }
        public Engine.AssetRef<Engine.SoundClip>? Tune { get; set; }
        public Engine.Template? Ladder { get; set; }
        public Dictionary<int, string> Shelves { get; set; } = [];
    }

    /// <summary>
    /// A null mistake means that the data is right. The expected list is exact, so the case with
    /// "Gems" also shows that the odd values inside an unknown kind add no reports of their own.
    /// </summary>
    [Theory]
    [InlineData(
        """{ "name": "a", "gifts": [{ "is": "Coins", "amount": 3 }],"""
            + """ "next": "top", "term": "Hi", "terms": ["Hi", ""] }""",
        null
    )]
    [InlineData("""{ "name": "a", "size": 3 }""", "Bookcase has no \"size\"")]
    [InlineData("""{ "name": "a", "gifts": [{ "is": "Coins", "amount": "much" }] }""", "\"much\" is no Int32")]
    [InlineData(
        """{ "name": "a", "gifts": [{ "is": "Gems", "amount": [1, { }] }], "next": "top" }""",
        "there is no Gift \"Gems\""
    )]
    [InlineData("""{ "name": "a", "gifts": [{ "amount": 3 }] }""", "\"is\" has to name a kind of Gift first")]
    [InlineData("""{ "name": "a", "gifts": { "amount": 3 } }""", "an object is no Gift[]")]
    [InlineData("""{ "name": "a", "gifts": [{ "is": { "amount": 3 } }] }""", "there is no Gift \"\"")]
    [InlineData("""{ "gifts": [] }""", "Bookcase needs \"name\"")]
    [InlineData("""{ "name": "a", "next": "bottom" }""", "there is no Bookcase \"bottom\"")]
    [InlineData("""{ "name": "a", "term": "Bye" }""", "there is no term \"Bye\"")]
    [InlineData("""{ "name": "a", "terms": ["Hi", "Ho"] }""", "there is no term \"Ho\"")]
    [InlineData("""{ "name": "a", "icon": "moon" }""", "there is no sprite \"moon\"")]
    [InlineData("""{ "name": "a", "tune": "Hum" }""", "there is no sound \"Hum\"")]
    [InlineData("""{ "name": "a", "ladder": "new/Ladder" }""", null)]
    [InlineData("""{ "name": "a", "ladder": "Ladder" }""", "there is no template \"Ladder\"")]
    [InlineData("""{ "name": "a", "name": "b" }""", "\"name\" is written twice")]
    [InlineData("""{ "name": "a", "shelves": { "1": "a", "1": "b" } }""", "\"1\" is written twice")]
    public void Data_has_to_fit_its_class(string json, string? mistake)
    {
        Write("texts/samples.csv", "term,English\nHi,Hi");
        // Gives "next" an entry to find: the file's name, top, is the name it is referred to by.
        Write("data/Bookcase/top.json", """{ "name": "top" }""");
        // With a Ladder in two folders, "new/Ladder" is found while the bare "Ladder" is not.
        Write("templates/old/Ladder.xml", "<Template />");
        Write("templates/new/Ladder.xml", "<Template />");
        Write("data/Bookcase.json", "\n" + json);
        Assert.Equal(mistake == null ? [] : [$"data/Bookcase.json(2): error CONTENT: {mistake}"], Build());
    }

    [Fact]
    public void Terms_need_English_and_the_same_places_everywhere()
    {
        // One fault for each line: an unknown language, a lost {0}, a missing English text, and a
        // term given twice.
        Write("texts/samples.csv", "term,English,German,Elvish\nOne,\"Yes, {0}\",Ja\nTwo,,Zwei\nOne,Again\n");
        Assert.Equal(
            [
                "texts/samples.csv(1): error CONTENT: there is no language \"Elvish\"",
                "texts/samples.csv(2): error CONTENT: the German text of \"One\" does not have "
                    + "the same places as the English one: {0}",
                "texts/samples.csv(3): error CONTENT: the term \"Two\" has no text in English",
                "texts/samples.csv(4): error CONTENT: there is already a term \"One\" in samples.csv",
            ],
            Build()
        );

        // The quoted cell holds doubled quotes and a line break, and the German cell is empty. The
        // baked German file therefore falls back to the English text, with the break written as a
        // backslash and n to keep one term on one line.
        Write("texts/samples.csv", "term,English,German\nOne,\"Yes, \"\"{0}\"\"\nand no\",\n");
        Assert.Empty(Build());
        Assert.Equal("One\tYes, \"{0}\"\\nand no\n", File.ReadAllText(Path.Combine(Baked, "texts/German")));
    }

    [Theory]
    [InlineData("data/Bookcase.csv", "name,terms\nfirst,Hi Hi", null)]
    [InlineData("data/Bookcase.csv", "name,term\nfirst,Bye", "there is no term \"Bye\"")]
    [InlineData("data/Bookcase.csv", "name,term\n,Hi", "Bookcase needs \"name\"")]
    [InlineData("data/Coins.csv", "amount\nmuch", "\"much\" is no Int32")]
    [InlineData("data/Coins.csv", "amount\n1,2", "the line has 2 cells for 1 columns")]
    [InlineData("data/Bookcase.csv", "name\n\"first", "a quoted cell does not end")]
    [InlineData(
        "texts/shop.csv",
        "term,English,Korean,Japanese,Chinese-SC,Chinese-TC,Spanish,German,Italian\nBuy,a,b,c,d,e,f,g,h",
        "the term \"Buy\" has no text in French, Portuguese"
    )]
    [InlineData("code/A.cs", "\nTexts.Get(\"Hi\"); Texts.Get(\"Rank\" + rank); Sprites.Get(name);", null)]
    [InlineData("code/A.cs", "\nTexts.Format(won ? \"Won\" : \"Hi\", 3);", "there is no term \"Won\"")]
    [InlineData("code/A.cs", "\nicon.Show(Sprites.Get(\"moon\"));", "there is no sprite \"moon\"")]
    [InlineData("code/A.cs", "\nconst string Click = \"SFX/Click\";", "there is no sound \"SFX/Click\"")]
    public void Tables_terms_and_names_in_code_are_checked(string path, string text, string? mistake)
    {
        Write("texts/samples.csv", "term,English\nHi,Hi");
        Write(path, text);
        Assert.Equal(mistake == null ? [] : [$"{path}(2): error CONTENT: {mistake}"], Build());
    }

    private IEnumerable<string> Build() => Messages(new TextKind(), new DataKind(), new NamesInCode("code"));
}
