using Engine;

namespace Game;

/// <summary>A row's position is the index of its counter.</summary>
public sealed record LuckyBoxQuest(Deed Deed, int Goal, int Chips, [property: Names("term")] string Term, Sprite Icon);

public enum LuckyBoxEvent
{
    QuestsChanged,
}

/// <summary>The daily quests that earn chips. A counter holds the progress, until its quest is claimed.</summary>
public sealed class LuckyBoxQuests : Starter
{
    private const int Claimed = -1;

    public static IReadOnlyList<LuckyBoxQuest> All => Assets.Table<LuckyBoxQuest>();
    public static bool HasClaimable => Enumerable.Range(0, All.Count).Any(CanClaim);

    private static DB_PrefInt[] Counters => DB_PlayerGameData.Ins.mg01Q;

    public static bool IsClaimed(int quest) => Counters[quest].Value < 0;

    public static int Progress(int quest) =>
        IsClaimed(quest) ? All[quest].Goal : Math.Min(Counters[quest].Value, All[quest].Goal);

    /// <summary>Pays those of the quests that are finished, and returns what was given.</summary>
    public static List<Reward> Claim(params IEnumerable<int> quests)
    {
        List<Reward> given = [];
        foreach (var quest in quests.Where(CanClaim))
        {
            if (Rewards.Pay(new Reward(LuckyBox.Chips, All[quest].Chips)) is not [var chips])
                break;
            Counters[quest].Value = Claimed;
            given.Add(chips);
        }
        RedDotManager.Instance.Evaluate(RedDotKey.LUCKY_BOX);
        GlobalEventModule.EmitEvent(LuckyBoxEvent.QuestsChanged);
        return given;
    }

    public override void Begin(SceneObject life) =>
        Missions.Reported.Add(report => Count(report.Deed, report.Count), life);

    private static bool CanClaim(int quest) => Counters[quest].Value >= All[quest].Goal;

    // Runs for every kill, so it writes and announces only what changes.
    private static void Count(Deed deed, int count)
    {
        var counted = deed == Deed.MergeCore ? Deed.MergeWeapon : deed; // one quest takes both
        var quests = All;
        var hasChanged = false;
        for (var i = 0; i < quests.Count; i++)
        {
            if (quests[i].Deed != counted || Progress(i) == quests[i].Goal)
                continue;
            Counters[i].Value += Math.Min(count, quests[i].Goal - Progress(i));
            hasChanged = true;
            if (CanClaim(i))
                RedDotManager.Instance.Evaluate(RedDotKey.LUCKY_BOX);
        }
        if (hasChanged)
            GlobalEventModule.EmitEvent(LuckyBoxEvent.QuestsChanged);
    }
}
