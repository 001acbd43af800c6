using Game;

namespace Autoplay;

/// <summary>One player over many days: the guided quests, then a sitting a day, with a line of report for each.</summary>
public sealed class Career(Plan plan, TextWriter report)
{
    private static readonly TimeSpan FirstSitting = TimeSpan.FromMinutes(170);
    private static readonly TimeSpan DailySitting = TimeSpan.FromHours(1);
    private static readonly TimeSpan EveningVisit = TimeSpan.FromHours(11); // after the sitting began

    private readonly HashSet<string> faults = [];

    /// <returns>Whether all days were played without a fault.</returns>
    public bool Run()
    {
        var folder = plan.Data ?? Directory.CreateTempSubdirectory("autoplay-").FullName;
        var diary = new Diary(folder);
        using (var computer = new Computer(folder, plan.Seed))
        {
            var hand = new Hand(computer);
            try
            {
                while (diary.Days.Count < plan.Days)
                {
                    diary.Add(PlayDay(diary.Days.Count + 1, computer, hand, folder));
                    report.WriteLine(diary.Days[^1]);
                }
                if (plan.TriesBadges)
                {
                    computer.SwitchOffUntil(TimeSpan.FromDays(diary.Days.Count));
                    hand.StartGame();
                    new BadgeTour(hand).Report(report);
                }
            }
            catch (InvalidOperationException failure)
            {
                ReportFault(failure.Message, hand);
            }
        }
        if (diary.Days is [.., var last])
        {
            Curves.Draw(diary.Days, Path.Combine(plan.FaultPictures, $"days-seed-{plan.Seed}.png"));
            report.WriteLine($"day {last.Day}: stage {last.Stage}, longest wall {diary.LongestWall} days");
        }
        if (plan.Data == null)
            Directory.Delete(folder, recursive: true);
        return faults.Count == 0;
    }

    private DayRecord PlayDay(int day, Computer computer, Hand hand, string folder)
    {
        var morning = TimeSpan.FromDays(day - 1);
        var end = computer.Played + (day == 1 ? FirstSitting : DailySitting);
        var tally = new Tally();
        var fights = new FightLog(folder, day);
        var sitting = new Sitting(hand, end, fault => ReportFault(fault, hand));

        StartAt(morning);
        if (day == 1)
            new Playthrough(new Plan(QuestTable.FixedCount), TextWriter.Null).PlayQuests(computer, hand);
        sitting.Play();
        tally.ReadDamage();

        StartAt(morning + EveningVisit);
        sitting.LookIn();
        var record = tally.Close(day);
        computer.Dispose();
        return record with { RaidSeconds = fights.RaidSeconds, Kilobytes = Tally.Sizes(folder) };

        void StartAt(TimeSpan time)
        {
            computer.SwitchOffUntil(time);
            hand.StartGame(() =>
            {
                tally.Follow();
                fights.Follow();
            });
        }
    }

    private void ReportFault(string fault, Hand hand)
    {
        if (!faults.Add(fault.Split('\n')[0]))
            return;
        var picture = Path.Combine(plan.FaultPictures, $"fault-{faults.Count}-seed-{plan.Seed}.png");
        hand.Report($"Fault: {fault}", picture, report);
    }
}
