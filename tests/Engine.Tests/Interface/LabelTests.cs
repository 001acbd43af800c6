/*
 * Checks how a label breaks, measures, shortens and draws text, mostly by comparing it with a
 * second label that already holds the expected text, so that few font measures need to be written
 * down. The Label helper adds labels to one canvas, and xUnit makes a new instance, with its own
 * game and canvas, for each case. Sizes are read straight from the label; where the drawn result
 * matters, a test takes a picture and looks at its pixels. Labels stay on the canvas until
 * destroyed, so a test must remove those that would spoil its picture.
 */
using Xunit;

namespace Engine.Tests;

public sealed class LabelTests : IDisposable
{
    /// <summary>
    /// Gives the color tag a name to look up: the tag test writes it as "dawn", so the match must
    /// not depend on case.
    /// </summary>
    [NamedValues]
    public static class Inks
    {
        public static readonly Color Dawn = Color.Parse("#ff0000");
    }

    private readonly TestGame game = new();
    private readonly SceneObject canvas = new("canvas");

    public LabelTests() => canvas.Add<Canvas>();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("one two three", "one two", 2)]
    [InlineData("one two three", "one two ", 2)]
    [InlineData("aaaaaaa", "aaa", 3)]
    [InlineData("first\nsecond\n", "second", 3)]
    [InlineData("화살을 쏜다", "화살을쏜", 2)]
    [InlineData("弓を引く矢を放つ", "弓を引く", 2)]
    [InlineData("ああ。いいい", "ああ", 4)] // no line begins with a full stop
    [InlineData("aaa b ! ccc", "aaa b", 3)] // nor with a sign that French sets off by a blank
    [InlineData("aa 1-22 b", "aa 1-", 3)] // nor with the second half of a stage's number
    [InlineData("aa 1/22 b", "aa 1/", 3)] // or of a share
    [InlineData("あ「いい", "あ「", 3)] // nor ends with an opening bracket
    [InlineData("<color=red>one</color> [b]two[/b]", "one ", 2)]
    public void Lines_end_where_the_script_allows(string text, string room, int lines)
    {
        // The room is measured with a dot behind it, which is then subtracted, so that a trailing
        // blank as in "one two " lies inside the text and counts. The extra 0.01 keeps rounding
        // from pushing out a word that just fits. Height divided by the height of one line gives
        // the number of lines.
        var label = Label(text);
        label.Wrap = true;
        Assert.Equal(
            lines,
            MathF.Round(
                label.Height(Label(room + ".").Width() - Label(".").Width() + 0.01f)
                    / (label.FontSize * label.LineHeight)
            )
        );
    }

    /// <summary>
    /// The part after the colon sets the digits: "1" asks for one decimal, "00" for at least two
    /// digits. Numbers are rounded, so 99.6 becomes 100, and thousands are grouped even without a
    /// format. 28.6f is slightly off once widened to double, yet must show as 28.6.
    /// </summary>
    [Theory]
    [InlineData("{0}", 28.6f, 0, "28.6")]
    [InlineData("{0:1}s", 1012.34, 0, "1,012.3s")]
    [InlineData("{0:0}%", 99.6, 0, "100%")]
    [InlineData("{0:00}:{1:00}", 7, 5, "07:05")]
    [InlineData("{0:,} / {1}", 1234567.8, 5, "1,234,568 / 5")]
    [InlineData("a {0} b", 12345678, 0, "a 12,345,678 b")]
    [InlineData("no place", 1, 2, "no place")]
    public void Numbers_fill_their_placeholders(string format, double a, double b, string text)
    {
        var label = Label("");
        label.Number(format, a, b);
        Assert.Equal(text, label.Text);
    }

    [Fact]
    public void Tags_are_not_shown_but_players_words_are()
    {
        Assert.Equal(Label("rot").Width(), Label("<color=#ff0000>rot</color>").Width(), 0.01f);
        Assert.Equal(Label("rot").Width(), Label("<color=dawn>rot</color>").Width(), 0.01f);
        // An unknown tag is ordinary text, so its seven characters add to the width.
        Assert.True(Label("<blink>rot").Width() > Label("rot").Width() * 2);
        const string trick = "<color=#ff0000>[b]";
        Assert.Equal(Label("eEaoc").Width(), Label("éÊäõç").Width(), 0.01f); // accents stand above their letters
        // With Rich off the trick text shows literally. Plain must give the same width on a label
        // that still reads tags. The type is written in full because the helper method Label hides
        // its name here.
        var plain = Label(trick);
        plain.Rich = false;
        Assert.Equal(plain.Width(), Label(Engine.Label.Plain(trick)).Width(), 0.01f);
    }

    [Fact]
    public void Long_text_shrinks_a_little_then_takes_a_second_line()
    {
        var label = Label("Alles zusammen");
        label.FontSize = 20;
        label.Align = Align.Center;
        var width = label.Width();
        // Sets the room and reads the bounds at once, without a frame in between.
        float Shown(float room, float height)
        {
            label.Box.Size = new(room, height);
            return label.Bounds.Width;
        }
        Assert.Equal(width, Shown(width, 60), 0.5f);
        // One line shrinks to fit down to 0.85 of its size. At 0.9 that is enough; at 0.7 it is
        // not, so the text wraps if the box is high enough. A height of 26 cannot hold two lines
        // of size 20, so the text stays at 0.85 and sticks out of the box.
        Assert.InRange(Shown(width * 0.9f, 60), width * 0.87f, width * 0.9f);
        Assert.InRange(Shown(width * 0.7f, 60), 1, width * 0.7f);
        Assert.Equal(width * 0.85f, Shown(width * 0.7f, 26), 0.5f); // no room for two lines
    }

    [Theory]
    [InlineData("aaa aaa aaa aaa")]
    [InlineData("<color=#00000000>aaa aaa aaa</color>\naaa aaa aaa aaa")] // nor for that of a second paragraph
    public void No_single_word_is_left_for_the_last_line(string text)
    {
        var label = Label(text);
        var width = label.Width();
        label.Wrap = true;
        // Filling the first line greedily would put three words there, 11 of 15 characters or
        // about 0.73 of the width, and leave one below. Two words on each line take 7 of 15, about
        // 0.47, which is the range checked at the end.
        label.Box.Size = new(width * 0.8f, 100);
        game.Frames();
        using var picture = game.Picture();
        var pixels = picture.Pixels;
        // The corner pixel serves as background, and the index modulo the picture's width gives a
        // pixel's column. The first paragraph of the second case has zero alpha, so only the
        // second one is measured.
        var columns = pixels.Index().Where(p => p.Item != pixels[0]).Select(p => p.Index % picture.Width).ToList();
        Assert.InRange(columns.Max() - columns.Min(), width * 0.4f, width * 0.5f);
    }

    [Theory]
    [InlineData("強いシルドの力", "シルドの力")] // even lines would split the second word
    [InlineData("シルドランプの力", "シルドラ")] // the only better place is too far to the right
    public void Japanese_phrases_stay_together_in_lines_of_about_equal_width(string text, string widestLine)
    {
        // With characters of equal width, the first text has room for 5.6 of its 7. An even split
        // of 4 and 3 would cut the word, so the lines hold 2 and 5. The second text falls back to
        // 4 and 4.
        var label = Label(text);
        Assert.Equal(Label(widestLine).Width(), label.Width(label.Width() * 0.8f), 0.1f);
    }

    [Theory]
    [InlineData(Shorten.End, "Bartholom...")]
    [InlineData(Shorten.Middle, "Bart...Henry")]
    public void A_long_name_gets_an_ellipsis(Shorten shorten, string shown)
    {
        var like = Label(shown);
        like.FontSize *= 0.85f; // so much it shrinks before it is cut
        like.Align = Align.Left;
        like.Box.Size = new(like.Width() + 2, 60);
        // The expected picture is taken first and its label destroyed, so that the long name is
        // then drawn alone in a box of the same size.
        var expected = Pixels();
        like.Object.Destroy();
        var name = Label("Bartholomew Henry");
        name.Shorten = shorten;
        name.Align = Align.Left;
        name.Box.Size = like.Box.Size;
        Assert.DoesNotContain(expected.Zip(Pixels()), pair => Pictures.Distance(pair.First, pair.Second) > 9);

        name.Box.Size = default;
        Assert.Equal(Label("...").Width(), name.Bounds.Width, 2f); // without any room it is dots alone

        SkiaSharp.SKColor[] Pixels()
        {
            using var picture = game.Picture();
            return picture.Pixels;
        }
    }

    [Fact]
    public void In_a_world_text_is_measured_in_its_units()
    {
        var world = new SceneObject("world").Add<Engine.World>();
        // A half height of 3.6 makes the view 7.2 units high, or 100 pixels a unit in a picture of
        // 720. So size 0.4 matches 40 on the canvas, and the point (2, 1) lies at 640 + 200 and
        // 360 + 100.
        world.Camera.HalfHeight = 3.6f;
        var damage = new SceneObject("damage", world.Object) { LocalPosition = new(2, 1) }.Add<Label>();
        damage.Text = "88888";
        damage.FontSize = 0.4f;
        var onCanvas = Label("88888");
        var inWorld = damage.Bounds.Transform(damage.Object.Matrix);
        onCanvas.FontSize = 40;
        Assert.Equal(onCanvas.Width() / 100, inWorld.Width, 0.001f);
        Assert.Equal((2, 1), (MathF.Round(inWorld.Center.X, 3), MathF.Round(inWorld.Center.Y, 3)));
        onCanvas.Object.Destroy();
        using var picture = game.Picture();
        // Counts bright pixels along one row through the text's middle: too few would mean nothing
        // was drawn, too many a solid block instead of digits.
        var lit = 0;
        for (var x = 0; x < 100; x++)
            lit += picture.At(new(840 - 50 + x, 460)).Red > 128 ? 1 : 0;
        Assert.InRange(lit, 15, 80);
    }

    [Fact]
    public void A_busy_bar_leaves_no_garbage()
    {
        var labels = new List<Label>();
        for (var i = 0; i < 50; i++)
        {
            var row = new SceneObject("row", canvas);
            row.Add<Row>();
            labels.Add(new SceneObject("number", row).Add<Label>());
            new SceneObject("unit", row).Add<Label>().Text = "<color=red>x</color>";
        }
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(64, 36));
        var n = 0;
        void Frame()
        {
            n++;
            for (var i = 0; i < labels.Count; i++)
                labels[i].Number("{0:,} / {1:1}", n * 37 + i, n * 0.7);
            game.App.Step(1 / 60f);
            game.App.Draw(surface.Canvas);
        }
        // Warms up before measuring. The numbers pass 999 at about the 28th frame, so the longer
        // texts with a comma have been shown by then.
        while (n < 120)
            Frame();
        Assert.Equal(0, Garbage.Of(Frame));
    }

    private Label Label(string text)
    {
        var label = new SceneObject("label", canvas).Add<Label>();
        label.Text = text;
        return label;
    }
}
