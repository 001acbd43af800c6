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
        if (StageSelect.NextChallenge != StageSelect.HighestStage && Open("moveBtnGroup") && Click("highestButton"))
            WaitForField();
        while (Hand.Played < end && AdvanceWithSomePreset()) { }
    }

    /// <summary>Tries its other skills before it gives up, and keeps those that win.</summary>
    private bool AdvanceWithSomePreset()
    {
        var usual = Data.skillPreset.Value;
        if (Advance())
            return true;
        foreach (var preset in OpenPresets.Where(preset => preset != usual))
        {
            Choose(preset);
            if (Advance())
                return true;
        }
        Choose(usual);
        return false;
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
