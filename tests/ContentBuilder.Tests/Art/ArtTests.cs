using System.Numerics;
using ContentBuilder;
using Engine;
using SkiaSharp;
using Xunit;

public sealed class ArtTests : IDisposable
{
    private const string Places = """
        <Places>
          <Place drawings="big/*" set="ui" page="big" pixels="30" />
          <Place drawings="*/*" set="{1}" page="all" pixels="2" />
        </Places>
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("art").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_drawing_becomes_a_sprite_with_its_size_pivot_border_and_colours()
    {
        Write("places.xml", Places.Replace("{1}", "figure"));
        Write("hero/arm.svg", """<svg viewBox="100 200 40 20" data-pivot="110 205" data-border="1 2 3 4"><path d="M100 200H140V220H120V210H100Z" fill="#ff0000"/></svg>""");
        Assert.Empty(Build());

        using var game = new TestGame(o => o.Content = new ContentStore(Path.Combine(folder, "baked")));
        var arm = Sprites.Set("figure").Get("arm")!;
        Assert.Equal((new Vector2(40, 20), new Vector2(10, 15), new Vector4(1, 2, 3, 4)), (arm.Size, arm.Pivot, arm.Border));
        Assert.Same(arm, Sprites.Get("arm"));
        Assert.Null(Sprites.Get("leg"));

        game.Device.Size = arm.Size;
        var world = new SceneObject("world").Add<World>();
        world.Camera.HalfHeight = 0.1f;
        new SceneObject("arm", world.Object).Add<SpriteView>().Sprite = arm;
        world.Camera.Object.Position = (arm.Size / 2 - arm.Pivot) / 100;
        using var picture = game.Picture();
        Assert.Equal(SKColors.Red, picture.GetPixel(1, 1));
        Assert.Equal(SKColors.Red, picture.GetPixel(38, 18));
        Assert.Equal(SKColors.Black, picture.GetPixel(1, 18));
    }

    [Theory]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n<path d='M0 0'", 2, "")]
    [InlineData("ui/a.svg", "<svg width='9' height='9'/>", 1, "viewBox")]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n<path d='M0 0L5' fill='#000'/></svg>", 2, "path")]
    [InlineData("ui/a.svg", "<svg viewBox='0 0 9 9'>\n\n<path d='M0 0' cut='redish'/></svg>", 3, "redish")]
    [InlineData("big/a.svg", "<svg viewBox='0 0 90 90'/>", 1, "too large")]
    public void A_broken_file_is_named_with_its_line(string file, string text, int line, string about)
    {
        Write("places.xml", Places);
        Write("ui/fine.svg", "<svg viewBox='0 0 9 9'/>");
        Write(file, text);
        var mistake = Assert.Single(Build());
        Assert.EndsWith(file, mistake.Path);
        Assert.Equal(line, mistake.Line);
        Assert.Contains(about, mistake.Text);
    }

    private void Write(string path, string text)
    {
        var full = Path.Combine(folder, "content/art", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text.Replace("<svg ", "<svg xmlns='http://www.w3.org/2000/svg' "));
    }

    private IReadOnlyList<Mistake> Build() => Builder.Run(Path.Combine(folder, "content"), Path.Combine(folder, "baked"), new Art());
}
