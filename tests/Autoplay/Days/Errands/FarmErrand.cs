/*
 * Alternates between choosing a stage and watching it for up to 30 seconds, until five minutes or
 * the given end are reached. The fall event only sets a flag during the wait; the loop reads it
 * afterwards and moves the goal back. That distance outlives a run, and each new run starts by
 * shortening it by ten.
 */
using Game;
using Game.Battle;

namespace Autoplay;

/// <summary>
/// Lets the archer fight where the castle holds, ten stages further back after each fall, and where the weakest piece of
/// armor finds its material.
/// </summary>
internal sealed class FarmErrand(Hand hand, TimeSpan end) : Errand(hand)
{
    private const int Step = 10;
    private const int ChaptersToChooseFrom = 3; // together their monsters drop all materials

    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(5);
    private static readonly TimeSpan Look = TimeSpan.FromSeconds(30);

    private int stagesBack;
    private bool hasFallen;

    protected override void Do()
    {
        var until = Hand.Played + Longest < end ? Hand.Played + Longest : end;
        stagesBack = Math.Max(stagesBack - Step, 0); // the player has grown
        GlobalEventModule.AddEvent(StageEvent.CastleFell, OnFall, null);
        while (Hand.Played < until)
        {
            MoveTo(Math.Clamp(StageSelect.HighestStage - stagesBack, 0, StageForArmor()));
            // Cleared after the move, so that a fall on the way doesn't count against the new
            // stage.
            hasFallen = false;
            Hand.Wait(Math.Min(Look.TotalSeconds, (until - Hand.Played).TotalSeconds));
            if (hasFallen)
                stagesBack += Step;
        }
        GlobalEventModule.RemoveEvent(StageEvent.CastleFell, OnFall);
    }

    /// <summary>The highest stage, or one near the end of an earlier chapter.</summary>
    private static int StageForArmor()
    {
        var highest = StageSelect.HighestStage;
        var material = ArmorPiece.All.MinBy(piece => piece.Level)!.Material;
        // Tries the highest stage first, then the tenth from the end of each earlier chapter. If
        // chapters had 100 stages and the highest lay in chapter 3, back = 1 would give 3 * 100 -
        // 10 = 290.
        return Enumerable
            .Range(0, Math.Min(ChaptersToChooseFrom, Stages.ChapterOf(highest) + 1))
            .Select(back =>
                back == 0 ? highest : (Stages.ChapterOf(highest) + 1 - back) * Stages.StagePerChapter - Step
            )
            .FirstOrDefault(stage => Drops(stage, material), highest);
    }

    private static bool Drops(int stage, MoneyVisualType material) =>
        StageData
            .Of(stage)
            .Mix.Any(kind =>
                KillDrops.MaterialOf(MonsterResearch.Bestiary.GetMonsterTypeByID(kind.Number)) == material
            );

    private void MoveTo(int stage)
    {
        var selected = Stages.Now;
        // Moves only backwards, and only by ten stages or more.
        if (selected - stage < Step || !Open("moveBtnGroup"))
            return;
        // Follows the clicks in a variable of its own, which changes only when a click succeeds.
        while (Stages.ChapterOf(selected) > Stages.ChapterOf(stage) && Click("downChapter"))
            selected = StageSelect.DownChapter(selected);
        for (; selected - stage >= Step && Click("tenBack"); selected -= Step) { }
        // The chapter buttons may have gone below the goal; this makes up for it, to within nine
        // stages.
        for (; stage - selected >= Step && Click("tenForward"); selected += Step) { }
        Click("moveButton");
    }

    private void OnFall() => hasFallen = true;
}
