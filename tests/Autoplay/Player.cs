/*
 * Decides, one turn at a time, what to do for a single quest; Playthrough makes a new Player per
 * quest and calls TakeTurn until that quest is no longer the current one. A turn goes to the first
 * that applies: an answer or talk that waits, a fight, recovery after a defeat, a whim, and last
 * the arrow. The fields carry over between turns whether a fight has been seen, whether the one
 * detour is used up, and how long no arrow has helped.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Autoplay;

/// <summary>Plays one quest: reads, clicks where the arrow or the words say, and trains when too weak.</summary>
/// <param name="eagerness">Null for a player who does only what is asked.</param>
internal sealed class Player(Hand hand, QuestInfo quest, Random? eagerness)
{
    private const double LettersPerSecond = 15;
    private const double EarningSeconds = 30;
    /// <summary>
    /// The ninth such turn in a row ends the quest with an exception.
    /// </summary>
    private const int MostTurnsWithoutArrow = 8;
    private const double CloseOutOfTurnChance = 0.15;
    private const double LookElsewhereChance = 0.3;

    private readonly UnguidedSteps unguided = new(hand);
    private readonly Training training = new(hand);
    /// <summary>
    /// Set while a fight runs for an unfinished quest. If the fight is then over and the quest
    /// still unfinished, it was probably lost.
    /// </summary>
    private bool hasFought;
    private bool hasRunAhead;
    private int turnsWithoutArrow;

    private static bool IsComplete => QuestManager.Instance.GetComplete();
    private static bool IsFighting => StageManager.Instance.stageType != Stage_type.Idle;
    private static bool IsInSpecialFight => StageManager.Instance.sp_Stage_Type != Sp_stage_type.Null;

    public void TakeTurn()
    {
        if (Attend())
            return;
        // An ordinary fight holds up the turn only when the quest is to clear a stage; during
        // other quests the player goes on clicking while it runs.
        if (IsInSpecialFight || (IsFighting && !IsComplete && quest.TargetAction == "ClearStage"))
            Fight();
        else if (hasFought && !IsComplete)
            RecoverFromDefeat();
        else if (!ActOnWhim())
            Follow();
    }

    // What takes every click comes first.
    private bool Attend()
    {
        if (hand.TryClick(Sight.Button("answers/ok")))
            return true;
        if (Guide.IsStaging)
        {
            // Tried in this order until one can be clicked; with none in reach, a click anywhere
            // moves the scene on.
            string[] answers = ["greenButton", "Row/rightButton", "centerButton", "gift"];
            if (!answers.Any(answer => hand.TryClick(Sight.Button(answer))))
                hand.ClickAnywhere();
            return true;
        }
        if (Talk.Instance.Line is not { } line)
            return false;
        // A line of 45 characters is read for 3 seconds.
        hand.Wait(line.Words.Length / LettersPerSecond);
        hand.ClickAnywhere();
        return true;
    }

    private void Fight()
    {
        (hasFought, turnsWithoutArrow) = (!IsComplete, 0);
        if (PopupManager.IsAnyOpen)
            hand.CloseFront();
        if (DB_PlayerGameData.Ins.onAutoSkill.Value == 0)
            hand.TryClick(Sight.Button(GuideTarget.FirstSkill), Hand.QuickSeconds);
        hand.Wait(Hand.ThinkingSeconds);
    }

    private void RecoverFromDefeat()
    {
        // Cleared before the checks, so one defeat leads to one round of training at most.
        hasFought = false;
        hand.Wait(Hand.ThinkingSeconds); // a win is counted when its result comes
        // The wait may have shown that it was a win, or moved the game on to another quest, and
        // then training would be out of place.
        if (IsComplete || Guide.IsBusy || QuestManager.Instance.Current?.Id != quest.Id)
            return;
        hand.Note("has lost, and trains");
        hand.CloseAll();
        hand.Wait(EarningSeconds);
        training.GrowStronger();
    }

    private bool ActOnWhim()
    {
        if (eagerness == null || Guide.IsBusy)
            return false;
        if (PopupManager.IsAnyOpen && eagerness.NextDouble() < LookElsewhereChance)
        {
            turnsWithoutArrow = 0; // what opens now has to be closed again
            // With fewer than one choice in reach this returns false, and Follow takes the turn.
            return Sight.Choices is [_, ..] choices && hand.TryClick(choices[eagerness.Next(choices.Length)]);
        }
        // Reached in the 70% of turns that did not look elsewhere, so about one turn in ten (0.7 ×
        // 0.15) tries to close the popup.
        if (PopupManager.IsAnyOpen)
            return eagerness.NextDouble() < CloseOutOfTurnChance && hand.CloseFront();
        // One detour per quest, and only from a screen without popups.
        if (hasRunAhead)
            return false;
        hasRunAhead = true;
        training.RunAhead(eagerness);
        return true;
    }

    private void Follow()
    {
        // The arrow wins over the unguided steps, which are asked only while the quest is
        // unfinished.
        var control = Sight.Arrow ?? (IsComplete ? null : unguided.Next(quest));
        if (control == null)
        {
            LookAround();
            return;
        }
        // A control on the battle screen with no popup open does not reset the count, so clicks
        // there cannot hide that the player is getting nowhere.
        if (PopupManager.IsAnyOpen || !Sight.IsOnBattleScreen(control.Object))
            turnsWithoutArrow = 0;
        if (Sight.IsOff(control))
            Earn();
        else if (control.Object.Get<Field>() != null)
            unguided.TypeName(control);
        else
            hand.Click(control);
    }

    // The quest's button is off: gold, kills or levels are missing, and later stages pay more of them.
    private void Earn()
    {
        hand.Note("cannot yet, and earns");
        if (quest.Step == Tutorial.UpgradeJob2)
            training.BuySpeed();
        training.UseBelongings();
        hand.TryClick(Sight.ChallengeButton);
        hand.Wait(2 * EarningSeconds);
    }

    private void LookAround()
    {
        // If CloseFront returns true, this condition fails and the branches below run in the same
        // turn, so the turn is counted.
        if (!IsComplete && quest.TargetAction is "KillMonster" or "EarnZirerEgg" && !hand.CloseFront())
            hand.Wait(Hand.ThinkingSeconds);
        else if (!IsComplete && Guide.IsMarked(GuideMark.TapHint) && quest.Step == Tutorial.ClickAttack)
        {
            if (!hand.CloseFront())
                hand.ClickAnywhere();
        }
        else if (++turnsWithoutArrow > MostTurnsWithoutArrow)
            throw new InvalidOperationException(
                Steps.GuidedControl is { } arrow
                    ? $"The arrow on {arrow.Object} is covered by {Sight.FrontAt(Sight.Centre(arrow))}."
                    : "No arrow shows the way."
            );
        else if (GuideMaskController.Instance.IsShowing || turnsWithoutArrow % 2 == 1 || !hand.CloseFront())
            hand.Wait(Hand.ThinkingSeconds);
    }
}
