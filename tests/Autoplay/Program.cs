/*
 * Runs the one mode that the parsed plan asks for and returns its outcome as the exit code: 0 for
 * success or help, 1 for a failed run, 2 for arguments or a folder it refuses.
 */
using Autoplay;

if (args is ["--help"])
{
    Console.WriteLine(Plan.Usage);
    return 0;
}
if (Plan.Parse(args) is not { } plan)
{
    Console.Error.WriteLine(Plan.Usage);
    return 2;
}
// Files already there are accepted only for --days, and only with a diary among them.
if (plan.Data is { } data && HoldsFiles(data) && !(plan.Days > 0 && Diary.IsIn(data)))
{
    Console.Error.WriteLine($"{data} is not empty: the player starts a new game.");
    return 2;
}
var passed = plan switch
{
    { StormClicks: > 0 } => new Storm(plan, Console.Out).Run(),
    { Days: > 0 } => new Career(plan, Console.Out).Run(),
    _ => new Playthrough(plan, Console.Out).Run(),
};
return passed ? 0 : 1;

static bool HoldsFiles(string folder) => Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any();
