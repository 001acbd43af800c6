using System.Collections.Concurrent;
using System.Diagnostics;
using Engine;
using Gallery;

// Usage: Gallery <folder> [name ...]. Draws all scenes and templates, or those with one of the names in their path.
var (folder, wanted) = (args[0], args[1..].DefaultIfEmpty(""));
var clock = Stopwatch.StartNew();
var content = ContentStore.Open();
var exhibits = Exhibit
    .All(content)
    .Where(e => wanted.Any(name => e.Name.Contains(name, StringComparison.OrdinalIgnoreCase)))
    .ToList();
if (exhibits.Count == 0)
{
    Console.WriteLine($"Nothing to draw has a name with {string.Join(" or ", wanted)} in it.");
    return 1;
}
var failed = 0;
Parallel.ForEach(
    // One at a time: handed out in ranges, a run of slow exhibits would leave one core working alone at the end.
    Partitioner.Create(exhibits, EnumerablePartitionerOptions.NoBuffering),
    new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
    exhibit =>
    {
        List<string> faults;
        try
        {
            faults = exhibit.DrawAndCheck(content, folder);
        }
        catch (Exception failure)
        {
            faults = [failure.Message];
        }
        if (faults.Count > 0)
            Interlocked.Increment(ref failed);
        foreach (var fault in faults.Distinct())
            Console.WriteLine($"{exhibit.Name}: {fault}");
    }
);
ContactSheet.Write(folder, exhibits);
Console.WriteLine(
    $"{exhibits.Count - failed} of {exhibits.Count} drawn in {clock.Elapsed.TotalSeconds:0.0} s: "
        + Path.Combine(folder, "sheet.png")
);
return failed == 0 ? 0 : 1;
