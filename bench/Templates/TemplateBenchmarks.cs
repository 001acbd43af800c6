/*
 * Times the creation and destruction of a popup together with the frame that follows. The setup
 * writes the markup to a temporary content folder, starts a game on that folder and finds the
 * template there by its file name. Hidden creates the popup inactive and Shown does not, so their
 * difference is the cost of showing it.
 */
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks.Templates;

/// <summary>Creates and destroys a popup of 200 elements.</summary>
[MemoryDiagnoser]
public class TemplateBenchmarks
{
    /// <summary>
    /// The box is repeated 40 times, and with its four children makes five elements a row, 200 in
    /// all.
    /// </summary>
    private const string Popup = """
        <Template size="1056 664">
          <Column name="rows" size="fill">
            <Box count="40" size="fill 52" name="row">
              <Image name="ground" size="fill" color="#ffd35a" />
              <Image name="icon" size="42" at="left 8 0" keepAspect="true" />
              <Label name="title" text="Row {i}" fontSize="15" size="110 20" at="top left 84 -8" />
              <Template name="buy" script="Button" size="104 44" at="right" />
            </Box>
          </Column>
        </Template>
        """;

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private TestGame game = null!;
    private Template template = null!;
    private SceneObject canvas = null!;

    [GlobalSetup]
    public void Open()
    {
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        File.WriteAllText(Path.Combine(folder, "templates/Popup.xml"), Popup);
        game = new TestGame(o => o.Content = new ContentStore(folder));
        template = Engine.Templates.Find("Popup")!;
        canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
    }

    [GlobalCleanup]
    public void End()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark]
    public void Hidden()
    {
        template.Create(canvas, active: false).Destroy();
        // The frame is measured too, with whatever work the creation and destruction leave for it.
        game.Frames();
    }

    [Benchmark]
    public void Shown()
    {
        template.Create(canvas).Destroy();
        game.Frames();
    }
}
