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
if (plan.Data is { } data && Directory.Exists(data) && Directory.EnumerateFileSystemEntries(data).Any())
{
    Console.Error.WriteLine($"{data} is not empty: the player starts a new game.");
    return 2;
}
var passed = plan.StormClicks > 0 ? new Storm(plan, Console.Out).Run() : new Playthrough(plan, Console.Out).Run();
return passed ? 0 : 1;
