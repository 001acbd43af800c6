using Game;
using Game.Battle;

namespace Autoplay;

/// <summary>Challenges stages and chapter bosses until one wins or the sitting ends.</summary>
internal sealed class StageErrand(Hand hand, TimeSpan end) : Errand(hand)
{
    private static (int Stage, int Chapter) Progress => (Data.clearStage.Value, Data.clearChapterBoss.Value);

    protected override void Do()
    {
        WaitForField();
        if (Stages.Now != StageSelect.HighestStage && Open("moveBtnGroup") && Click("highestButton"))
            WaitForField();
        while (Hand.Played < end && Advance()) { }
    }

    private void WaitForField() => WaitWhile(() => StageManager.Instance.IsFading);

    private bool Advance()
    {
        var before = Progress;
        ReturnToBattle();
        if (Click(Sight.ChallengeButton))
            WatchFight();
        return Progress != before;
    }
}
