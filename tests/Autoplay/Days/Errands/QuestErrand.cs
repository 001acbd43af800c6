using Game;

namespace Autoplay;

/// <summary>Follows the cycles of quests after the guided ones, up to one that needs more gold or strength.</summary>
internal sealed class QuestErrand(Hand hand) : Errand(hand)
{
    private const int MostSteps = 100;
    private const string Panel = "guideQuestObj";

    private static bool IsComplete => QuestManager.Instance.GetComplete();

    protected override void Do() => Repeat(MostSteps, () => IsComplete ? Claim() : Fulfil());

    private bool Claim()
    {
        var isClaimed = Open(Panel);
        Hand.Wait(Hand.QuickSeconds);
        return isClaimed;
    }

    private bool Fulfil()
    {
        switch (QuestManager.Instance.Current?.TargetAction)
        {
            case "KillMonster":
                WaitWhile(() => !IsComplete);
                break;
            case "SummonRelic_":
                new RelicErrand(Hand).Run();
                break;
            case "SummonWeapon" or "SummonCore" or "SummonSkill" or "SummonZirer" when Open(Panel):
                Summon("tenButton");
                break;
        }
        return IsComplete;
    }
}
