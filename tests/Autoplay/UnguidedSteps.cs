/*
 * Turns a quest step without an arrow into the next box to press, and types a name into a field
 * through Hand. Next should run once for each press, since BuyHundred changes its answer from call
 * to call.
 */
using Engine;
using Game;

namespace Autoplay;

/// <summary>The steps that have no arrow by design: there the player goes by the quest's words.</summary>
internal sealed class UnguidedSteps(Hand hand)
{
    private const string Name = "Robin";

    private bool hasChosenAmount;

    /// <summary>Null when the words lead to nothing that is in sight.</summary>
    public Box? Next(QuestInfo quest)
    {
        if (quest.Step == Tutorial.ClaimAdsReward)
            return Sight.Button("questReceiveButton");
        if (quest.IsFixed && quest.Step is not (Tutorial.UpgradeGoldAtk4 or Tutorial.AchieveStat2))
            return null;
        // Order counts: the arms above the popup guard apply whether or not a popup is open, those
        // below it only while one is.
        return quest.TargetAction switch
        {
            "KillMonster" => null,
            "ClearStage" => Sight.ChallengeButton,
            "SummonRelic_" => Sight.Button("card0") ?? Sight.Button(GuideTarget.RelicCube),
            _ when !PopupManager.IsAnyOpen => Sight.Button(GuideTarget.QuestPanel),
            "UpgradeGoldAtk" => BuyHundred(StatString.AttackPower),
            "UpgradeGoldHp" => BuyHundred(StatString.MaxHp),
            "UpgradeGoldDef" => BuyHundred(StatString.Defense),
            "AchieveStat" => Sight.Button(GuideTarget.RaiseStatAll),
            _ => Sight.Button("tenButton"),
        };
    }

    public void TypeName(Box field)
    {
        hand.Click(field, Hand.QuickSeconds);
        hand.Type(Name);
    }

    private Box? BuyHundred(StatString stat)
    {
        // The flag starts false, so the first call gives the amount button, the second the stat's
        // buy button, the third the amount again.
        hasChosenAmount = !hasChosenAmount;
        return hasChosenAmount ? Sight.Button(GuideTarget.BuyHundred) : Sight.Button($"{stat}/buy");
    }
}
