/*
 * Turns the command line into settings that other types can read but not set. Parse walks the
 * arguments as pairs of name and value and has Take check and store each pair, so a repeated
 * option keeps its last value. What is not given keeps its default. CanWriteData is no setting but
 * a test of the disk, made anew at each read.
 */
using System.Globalization;

namespace Desktop;

/// <summary>The command line options.</summary>
internal sealed record Options
{
    private const string Help = """
        Tarnwickello, an idle role-playing game.

          --data DIR      keeps saves, options and the log in DIR
          --server URL    plays on that game server instead of its own; its keys.json belongs into DIR/server
          --link URL      opens what the link names once the tutorial is over: tarnwickello://character
          --scene NAME    starts with another scene: Battle skips the title
          --size WxH      opens the window in this size
          --seconds N     ends by itself after N seconds of play
          --picture FILE  saves the last picture when it ends
          --help          shows this
        """;

    /// <summary>
    /// DoNotVerify yields the path even if that folder does not exist yet; CanWriteData creates
    /// what is missing.
    /// </summary>
    public string DataFolder { get; private set; } =
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            Game.Product.Name
        );

    public Uri? Server { get; private set; }
    public string? Link { get; private set; }
    public string Scene { get; private set; } = Game.SceneNames.Title;
    public (int Width, int Height)? Size { get; private set; }
    public double Seconds { get; private set; } = double.PositiveInfinity;
    public string? Picture { get; private set; }

    /// <summary>Whether the data folder can be written, be it only once there is room on the disk.</summary>
    public bool CanWriteData
    {
        get
        {
            try
            {
                Directory.CreateDirectory(DataFolder);
                // Creating a file is the real test, since an existing folder may still refuse one.
                // DeleteOnClose removes it again as the method returns.
                using var attempt = new FileStream(
                    Path.Combine(DataFolder, "attempt"),
                    FileMode.Create,
                    FileAccess.Write,
                    FileShare.None,
                    1,
                    FileOptions.DeleteOnClose
                );
                return true;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                return FullDisk.Caused(failure, DataFolder);
            }
        }
    }

    /// <summary>
    /// Returns null on success, else a message to print: the help text, or an error if the options are null.
    /// </summary>
    public static string? Parse(string[] args, out Options? options)
    {
        options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            // Leaves the options non-null, by which the caller tells a request for help from an
            // error. It is checked first because it takes no value.
            if (args[i] is "--help" or "-h")
                return Help;
            if (i + 1 < args.Length && args[i + 1] != "" && options.Take(args[i], args[i + 1]))
            {
                // Steps over the value, and the loop then over the name: after "--scene Battle" at
                // 0 and 1, the next name is read at 2.
                i++;
                continue;
            }
            options = null;
            return $"\"{args[i]}\" is no option, or its value is missing or wrong. --help lists them.";
        }
        return null;
    }

    private bool Take(string name, string value)
    {
        switch (name)
        {
            case "--data":
                // Made absolute at once, so a later change of the current folder cannot redirect
                // it.
                DataFolder = Path.GetFullPath(value);
                return true;
            case "--server":
                Server =
                    Uri.TryCreate(value, UriKind.Absolute, out var server) && server.Scheme is "http" or "https"
                        ? server
                        : null;
                return Server != null;
            case "--link":
                Link = value;
                return true;
            case "--scene":
                Scene = value;
                return true;
            case "--picture":
                Picture = Path.GetFullPath(value);
                return true;
            case "--seconds":
                // The invariant culture reads "1.5" alike in every locale. NaN parses too, but
                // fails the comparison with zero below.
                var known = double.TryParse(value, CultureInfo.InvariantCulture, out var seconds);
                Seconds = seconds;
                return known && seconds > 0;
            case "--size":
                var sides = value.Split('x');
                if (
                    sides.Length != 2
                    || !int.TryParse(sides[0], out var width)
                    || !int.TryParse(sides[1], out var height)
                )
                    return false;
                // Stored before the range is checked: "0x720" gets this far, but the false below
                // makes Parse discard the whole record.
                Size = (width, height);
                return width is > 0 and <= 16384 && height is > 0 and <= 16384; // what graphics cards can draw
            default:
                return false;
        }
    }
}
