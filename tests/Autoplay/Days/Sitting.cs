namespace Autoplay;

/// <summary>The order of a day's errands: collect, then grow and fight in rounds until the time is up.</summary>
internal sealed class Sitting(Hand hand, TimeSpan end, Action<string> reportFault)
{
    private readonly FarmErrand farming = new(hand, end);

    private Errand[] Collecting =>
        [
            new TimeAwayErrand(hand),
            new MailErrand(hand),
            new JewelErrand(hand),
            new MailErrand(hand),
            new RankingErrand(hand),
            new BlessingErrand(hand),
            new TerritoryErrand(hand),
        ];

    private Errand[] Claiming => [new MissionErrand(hand), new PassErrand(hand), new EventErrand(hand)];

    private Errand[] Investing =>
        [
            new SummonErrand(hand),
            new GearErrand(hand),
            new SkillErrand(hand),
            new SpiritErrand(hand),
            new CompanionErrand(hand),
            new CastleErrand(hand),
            new WorkshopErrand(hand),
            new PotentialErrand(hand),
            new BondErrand(hand),
            new RelicErrand(hand),
        ];

    private Errand[] Advancing =>
        [
            new QuestErrand(hand),
            new BlessingErrand(hand),
            new GoldErrand(hand),
            new PointErrand(hand),
            new PerkErrand(hand),
            new JobErrand(hand),
            new StageErrand(hand, end),
            farming,
        ];

    public void Play()
    {
        var audit = new LedgerAudit();
        Run([
            .. Collecting,
            new DungeonErrand(hand),
            new ConquestErrand(hand),
            new RaidErrand(hand),
            .. Claiming,
            new QuestErrand(hand),
            .. Investing,
        ]);
        while (hand.Played < end)
            Run(Advancing);
        Run([new TerritoryErrand(hand), .. Claiming]);
        foreach (var fault in audit.Faults())
            reportFault(fault);
    }

    /// <summary>The day's second collection of what time away has earned.</summary>
    public void LookIn() => Run([new TimeAwayErrand(hand), new TerritoryErrand(hand)]);

    private void Run(Errand[] errands)
    {
        foreach (var errand in errands)
        {
            try
            {
                errand.Run();
            }
            catch (InvalidOperationException failure)
            {
                reportFault(failure.Message);
            }
        }
    }
}
