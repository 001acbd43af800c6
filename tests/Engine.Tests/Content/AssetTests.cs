/*
 * Loads plain classes from JSON and CSV files through Assets and checks the values, the references
 * between assets and their lifetime. ContentFolder turns the one text below into files, and Start
 * opens a game on them. Assets is static but answers for the running game, so each game has to be
 * closed before the next is started.
 */
using System.Numerics;
using Engine;
using Xunit;

public class AssetTests
{
    /// <summary>
    /// Cannot be created itself; the "is" entry in the JSON names the subclass to make.
    /// </summary>
    public abstract class Effect;

    public sealed class Burn : Effect
    {
        public float Seconds;
    }

    public sealed record Step(int Level, double Price);

    public sealed class SpellBook
    {
        public string Title { get; init; } = "";
        public Color Color { get; set; }
        public Vector2 Reach { get; set; } = new(1);
        public Effect[] Marks { get; set; } = [];
        public IReadOnlyList<Step> Steps { get; set; } = [];
        public Dictionary<Clock, int> Uses { get; set; } = [];
        public SpellBook? Next { get; set; }
        public Template? Shape { get; set; }
    }

    /// <summary>
    /// Two files could fill the nameless SpellBook, and the test expects the one in the magic
    /// folder. Also covered are comments, trailing commas, a blank line and a quoted number in the
    /// CSV, and 1e30, which fits a double but is too large for a decimal.
    /// </summary>
    private const string Files = """
        == data/SpellBook.json
        { "title": "old" }
        == data/magic/SpellBook.json
        {
          "title": "First", "color": "#ff0000", "reach": "2 3", // a comment
          "marks": [{ "is": "Burn", "seconds": 1.5 }],
          "steps": [{ "level": 1, "price": 1e30 }, { "level": 2, "price": 7 }],
          "uses": { "game": 4 },
          "next": "fire",
          "shape": "Flame",
        }
        == data/magic/SpellBook/fire.json
        { "title": "Fire", "next": "fire" }
        == data/Step.csv
        level, price
        1, 1e30

        2,"7"
        == templates/Flame.xml
        <Template />
        """;

    [Fact]
    public void Fills_plain_classes_and_finds_what_they_name()
    {
        using var content = new ContentFolder(Files);
        using var game = content.Start();
        var book = Assets.Get<SpellBook>();
        Assert.Equal(
            ("First", new Color(1, 0, 0), new Vector2(2, 3), 4),
            (book.Title, book.Color, book.Reach, book.Uses[Clock.Game])
        );
        Assert.Equal(1.5f, Assert.IsType<Burn>(Assert.Single(book.Marks)).Seconds);
        Assert.Equal([new(1, 1e30), new(2, 7)], book.Steps);
        Assert.Same(Templates.Find("Flame"), book.Shape);
        Assert.Same(Assets.Get<SpellBook>("fire"), book.Next);
        // Fire names itself as its next book, so loading has to hand out the one instance instead
        // of going round forever.
        Assert.Same(book.Next, book.Next!.Next);
        // Step is a record, so the rows from JSON and CSV are compared by value.
        Assert.Equal(book.Steps, Assets.Table<Step>());
        Assert.DoesNotContain(game.Log, l => l.Level != LogLevel.Info);
    }

    [Fact]
    public void Another_game_gets_its_own_assets()
    {
        using var content = new ContentFolder(Files);
        // Changes the loaded instance itself; if assets outlived their game, the second one would
        // see black.
        using (content.Start())
            Assets.Get<SpellBook>().Color = Color.Black;
        using (content.Start())
            Assert.Equal(new Color(1, 0, 0), Assets.Get<SpellBook>().Color);
    }
}
