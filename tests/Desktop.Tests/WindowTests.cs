/*
 * Starts the built game as a process of its own on a virtual display and judges it by its exit
 * code, its error output, its log and the files it leaves. Start runs the program and waits for
 * its end; Play also demands exit code 0 and returns the log. The other tests call the desktop
 * classes for log, disk faults and window place directly. They share only the temporary folder,
 * which serves as the game's data folder.
 */
using System.Diagnostics;
using Engine;
using SkiaSharp;
using Xunit;

public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// Reading and writing for group and others; none of these bits may be set on a file the game
    /// leaves behind.
    /// </summary>
    private const UnixFileMode OthersRights =
        UnixFileMode.GroupRead | UnixFileMode.GroupWrite | UnixFileMode.OtherRead | UnixFileMode.OtherWrite;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each gets an empty folder of its own, and
    /// Dispose removes it.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("window-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("x11", "GlScreen", 10, true)]
    [InlineData("dummy", "RasterScreen", 3, false)] // no GL at all: few pictures, but the game keeps its time
    public void The_window_plays_the_battle_and_shows_what_a_test_sees(
        string driver,
        string screen,
        int seconds,
        bool drawsEveryFrame
    )
    {
        var picture = Path.Combine(folder, "window.png");
        var log = Play(
            driver,
            "--scene",
            "Battle",
            "--data",
            folder,
            "--seconds",
            seconds.ToString(),
            "--picture",
            picture
        );
        Assert.Contains(screen, log);
        Assert.DoesNotContain(" Error ", log);
        // The log gives both counts. With GL they have to be equal; the raster screen has to draw
        // at least one picture but fewer than there were frames.
        var (frames, pictures) = (NumberBefore(" frames"), NumberBefore(" pictures"));
        Assert.InRange(pictures, 1, frames);
        Assert.Equal(drawsEveryFrame, pictures == frames);

        // The same seconds of the game, played inside the test without a window, give the picture
        // to compare with.
        using var game = new TestGame(Game.Boot.GameStart.Prepare);
        game.Seconds(seconds);
        using var expected = game.Picture();
        using var shown = SKBitmap.Decode(picture);
        Assert.InRange(Difference(expected, shown), 0, 0.04);

        // Takes the last word before the first place where the unit appears: "ran 600 frames" is
        // cut to "ran 600" and gives 600.
        int NumberBefore(string word) => int.Parse(log.Split(word)[0].Split(' ')[^1]);
    }

    [Fact]
    public void Only_the_owner_reads_the_players_files()
    {
        // Windows has no Unix file modes to ask for.
        if (OperatingSystem.IsWindows())
            return;
        // Written by the test with ordinary rights, so the game also has to deal with files that
        // were there before it started.
        File.WriteAllText(Path.Combine(folder, "options.json.old"), "of an older game");

        Start("dummy", "--data", folder, "--seconds", "3");

        string[] files = [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)];
        Assert.Contains(Path.Combine(folder, "options.json"), files);
        foreach (var file in files)
            Assert.Equal((file, UnixFileMode.None), (file, File.GetUnixFileMode(file) & OthersRights));
    }

    [Fact]
    public void A_second_game_on_the_same_folder_ends_and_says_why()
    {
        // The test process itself plays the first game: it owns the folder until the end of the
        // test, while the second runs and gives up.
        using var first = new Libraries.FolderDisk(folder);
        Assert.True(first.TryOwn());
        var (code, complaint) = Start("dummy", "--data", folder, "--seconds", "5");
        Assert.Equal(1, code);
        Assert.Contains("already running", complaint);
    }

    [Fact]
    public async Task The_own_server_starts_as_soon_as_nothing_is_in_its_way()
    {
        var place = Path.Combine(folder, "server");
        var log = Path.Combine(folder, "game.log");
        // An empty file lies where the server wants its folder, so the server cannot start at
        // first.
        File.WriteAllText(place, "");
        // Start blocks until the game ends, so it runs in the background while the test clears the
        // way.
        var game = Task.Run(() => Start("dummy", "--data", folder, "--seconds", "10"));
        // Waits until the log says that the game runs without a server. The check for an ended
        // game comes first, since otherwise a game that stopped early would leave this waiting
        // forever.
        SpinWait.SpinUntil(() =>
            game.IsCompleted || File.Exists(log) && File.ReadAllText(log).Contains("without a server")
        );
        File.Delete(place);
        Assert.Equal(0, (await game).Code);
        Assert.True(File.Exists(Path.Combine(place, "server.db")));
    }

    [Fact]
    public void Who_can_keep_nothing_plays_all_the_same()
    {
        // A folder cannot be made below a plain file, so no data path under it can ever be
        // created.
        var file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        var (code, said) = Start("dummy", "--data", Path.Combine(file, "data"), "--scene", "Battle", "--seconds", "5");
        Assert.Equal(0, code);
        Assert.Contains("Nothing can be kept", said);
        Assert.Contains(" plays on ", said);
    }

    [Fact]
    public void A_full_disk_is_told_from_a_folder_that_takes_no_changes()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // On Linux each write to /dev/full fails as if the disk had no space left, whereas writing
        // text to a folder's own path is refused for another reason.
        var full = Record.Exception(() => File.WriteAllText("/dev/full", "x"));
        var blocked = Record.Exception(() => File.WriteAllText(folder, "x"));
        Assert.Equal(
            (true, false),
            (Desktop.FullDisk.Caused(full!, folder), Desktop.FullDisk.Caused(blocked!, folder))
        );
    }

    [Fact]
    public void The_log_goes_on_once_the_last_game_has_let_go_of_it()
    {
        // Both logs use the same file. While the inner one holds it, the outer one's message must
        // do no harm; after the inner one is disposed, the next message starts a new file and the
        // former becomes ".old".
        using var log = new Desktop.LogFile(folder);
        using (var last = new Desktop.LogFile(folder))
        {
            last.Crash("first");
            log.Crash("second");
        }
        log.Crash("third");
        Assert.Contains("third", File.ReadAllText(log.Path));
        Assert.Contains("first", File.ReadAllText(log.Path + ".old"));
    }

    [Fact]
    public void An_empty_log_from_a_full_disk_does_not_replace_the_last_one()
    {
        using var log = new Desktop.LogFile(folder);
        // The files are laid down after the LogFile was made, so this tests what the first message
        // does with them: an empty log is not worth keeping and must leave ".old" alone.
        File.WriteAllText(log.Path + ".old", "what led to it");
        File.WriteAllText(log.Path, "");
        log.Crash("now");
        Assert.Equal("what led to it", File.ReadAllText(log.Path + ".old"));
    }

    /// <summary>
    /// Exit code 2 stands for options that cannot be used, apart from the 1 of a folder that is
    /// already in use.
    /// </summary>
    [Theory]
    [InlineData("--data", "")]
    [InlineData("--size", "40000x30000")]
    public void A_missing_or_impossible_value_is_refused(string option, string value) =>
        Assert.Equal(2, Start("dummy", option, value).Code);

    /// <summary>
    /// The first four numbers are left, top, width and height. In the first row 600 of 800 columns
    /// are still on the display, so the window returns. The last rows cover a sum beyond int
    /// (2147483647 + 800), a width that does not fit an int, too few numbers and an empty file.
    /// </summary>
    [Theory]
    [InlineData("-200 40 800 450 1", true)]
    [InlineData("1920 40 800 450 0", false)] // on a second display, now unplugged
    [InlineData("0 -40 800 450 0", false)] // its title bar is out of reach
    [InlineData("0 40 80000 450 0", false)]
    [InlineData("2147483647 40 800 450 0", false)]
    [InlineData("0 40 8000000000 450 0", false)]
    [InlineData("0 40 80", false)]
    [InlineData("", false)]
    public void The_window_comes_back_only_where_the_display_shows_it(string kept, bool comesBack)
    {
        var file = Path.Combine(folder, "window.txt");
        File.WriteAllText(file, kept);
        // x and y stay 0, so the display covers 0 to 1920 and 0 to 1080.
        var display = new SDL.SDL_Rect { w = 1920, h = 1080 };
        // Text that cannot be read as a place gives null, which counts as not coming back.
        Assert.Equal(comesBack, Desktop.WindowPlace.Read(file)?.FitsOn(display) ?? false);
    }

    private string Play(string driver, params string[] options)
    {
        Assert.Equal(0, Start(driver, options).Code);
        return File.ReadAllText(Path.Combine(folder, "game.log"));
    }

    private static (int Code, string Complaint) Start(string driver, params string[] options)
    {
        // "-a" lets xvfb-run pick a free display number, so runs side by side do not collide; "-s"
        // hands the screen size to the virtual server.
        var start = new ProcessStartInfo(
            "xvfb-run",
            ["-a", "-s", "-screen 0 1280x720x24", Path.Combine(AppContext.BaseDirectory, "Tarnwickello"), .. options]
        );
        start.Environment["SDL_VIDEO_DRIVER"] = driver;
        start.RedirectStandardError = true;
        using var game = Process.Start(start)!;
        // Read to the end before waiting: if the pipe filled up with nobody reading, the game
        // would block and never exit.
        var complaint = game.StandardError.ReadToEnd();
        game.WaitForExit();
        return (game.ExitCode, complaint);
    }

    // The mean colour difference of two thumbnails, which tolerates moving figures.
    private static double Difference(SKBitmap a, SKBitmap b)
    {
        // So small a size averages details away. The three channel differences of a pixel are
        // divided by 765 = 3 × 255, so black against white gives 1, and the 0.04 allowed above is
        // about 10 of 255 steps per channel.
        var size = new SKImageInfo(32, 18);
        using var small = a.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var other = b.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small
            .Pixels.Zip(
                other.Pixels,
                (p, q) => (Math.Abs(p.Red - q.Red) + Math.Abs(p.Green - q.Green) + Math.Abs(p.Blue - q.Blue)) / 765.0
            )
            .Average();
    }
}
