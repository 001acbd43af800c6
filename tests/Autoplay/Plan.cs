/*
 * Turns the command line into an immutable Plan, from which Program picks the run. Parse takes one
 * option off the front, hands a changed copy of the plan to itself with the rest, and stops at the
 * empty list or at the first thing it does not know. An option given twice keeps its last value.
 * At the end exactly one of Quests, Days and StormClicks must be above zero: "--quests 5 --eager"
 * passes, while "--quests 5 --days 3", "--quests 0" and no arguments at all give null.
 */
namespace Autoplay;

/// <summary>
/// The names are what --player accepts, in upper or lower case, and Storm writes them into its
/// picture names.
/// </summary>
public enum SavedPlayer
{
    /// <summary>
    /// Being the zero value, this is what a plan holds when --player is left out.
    /// </summary>
    Fresh,
    Midway,
    Veteran,
}

/// <summary>What the command line asks for.</summary>
public sealed record Plan(int Quests)
{
    /// <summary>
    /// Program prints this on --help, and to the error stream when Parse returns null, so a new
    /// option needs a case in Parse and a line here.
    /// </summary>
    public const string Usage = """
        ./autoplay --quests N [--seed S] [--restart] [--eager] [--data DIR] [--pictures DIR]
          --quests N      plays a new game until N quests are claimed
          --seed S        the luck of the game and the whims of the player; 1 by default
          --restart       closes and reopens the game once in every quest
          --eager         does what is open before it is asked for, picks other tabs and items than the arrow's, and
                          closes popups out of turn
          --data DIR      leaves the saved game there, for ./play --data DIR
          --pictures DIR  saves one picture a quest
          --badges        at the end, lists the lit badges, and clicks down to what each is about
        ./autoplay --days N [--seed S] [--data DIR] [--pictures DIR] [--badges]
          --days N        plays the guided quests, then one sitting a day until day N; --data goes on where it stopped
        ./autoplay --storm CLICKS --player fresh|midway|veteran [--seed S] [--data DIR] [--pictures DIR]
          --storm CLICKS  clicks and types at random, and reports errors, blocked screens, ledgers that are off, and
                          double clicks that press two things
          --player NAME   the saved state to begin with
        """;

    public int Days { get; init; }
    public int StormClicks { get; init; }
    public SavedPlayer Player { get; init; }
    public int Seed { get; init; } = 1;
    public bool Restarts { get; init; }
    public bool IsEager { get; init; }
    public bool TriesBadges { get; init; }
    /// <summary>
    /// Parse makes this a full path. When it is null, Playthrough and Storm play in a temporary
    /// folder and delete it at the end.
    /// </summary>
    public string? Data { get; init; }
    /// <summary>
    /// When this is null, Playthrough saves no picture per quest, but pictures of faults are still
    /// written, to the folder below.
    /// </summary>
    public string? Pictures { get; init; }
    public string FaultPictures => Pictures ?? "artifacts/autoplay";

    /// <summary>Null when the arguments are not understood.</summary>
    public static Plan? Parse(ReadOnlySpan<string> args) => Parse(args, new Plan(0));

    // csharpier-ignore
    private static Plan? Parse(ReadOnlySpan<string> args, Plan plan) => args switch
    {
        [] => new[] { plan.Quests, plan.Days, plan.StormClicks }.Count(n => n > 0) == 1 ? plan : null,
        ["--days", var text, .. var rest] when int.TryParse(text, out var n) => Parse(rest, plan with { Days = n }),
        ["--storm", var text, .. var rest] when int.TryParse(text, out var n) =>
            Parse(rest, plan with { StormClicks = n }),
        ["--player", var name, .. var rest] when Enum.TryParse(name, ignoreCase: true, out SavedPlayer player) =>
            Parse(rest, plan with { Player = player }),
        ["--quests", var text, .. var rest] when int.TryParse(text, out var n) => Parse(rest, plan with { Quests = n }),
        ["--seed", var text, .. var rest] when int.TryParse(text, out var n) => Parse(rest, plan with { Seed = n }),
        ["--restart", .. var rest] => Parse(rest, plan with { Restarts = true }),
        ["--eager", .. var rest] => Parse(rest, plan with { IsEager = true }),
        ["--badges", .. var rest] => Parse(rest, plan with { TriesBadges = true }),
        ["--data", var folder, .. var rest] => Parse(rest, plan with { Data = Path.GetFullPath(folder) }),
        ["--pictures", var folder, .. var rest] => Parse(rest, plan with { Pictures = folder }),
        _ => null,
    };
}
