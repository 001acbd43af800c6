/*
 * Hands out extra gifts when a quest's reward is claimed. Begin subscribes to the Claimed signal,
 * and GiveReward looks up the gift for the quest's step and runs it at once. Nothing here
 * remembers what was given, so each call to GiveReward pays again.
 */
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>What a quest gives besides the reward on its panel: mostly what the next quest needs.</summary>
internal sealed class StepRewards : Starter
{
    /// <summary>
    /// QuestSteps also builds on this number: it puts FirstSkill + 1, here 3, into the first slot
    /// of each skill preset when practice starts. Change both together.
    /// </summary>
    public const int FirstSkill = 2;
    public const int SecondSkill = 15;

    public override void Begin(SceneObject life) =>
        QuestManager.Instance.Claimed.Add(static quest => GiveReward(quest.Step), life);

    /// <summary>
    /// ExtrasOf only picks an action, and a step without an entry yields null and gives nothing.
    /// Amounts that depend on the player are read as the action runs: AcheiveOccupation gives 5 of
    /// number 30 if it is already owned, otherwise 6.
    /// </summary>
    public static void GiveReward(Tutorial step) => ExtrasOf(step)?.Invoke();

    // csharpier-ignore
    private static Action? ExtrasOf(Tutorial step) => step switch
    {
        KillMonster1 => () => Gives.GiveSkill(Rank.D, FirstSkill, 1),
        EarnSkill => () => Gives.GiveSkill(Rank.D, SecondSkill, 1),
        UseSkill => () => Zirers.GiveZirer(0, 1),
        UpgradeCastle1 => () => Zirers.GiveZirer(60, 1),
        UpgradeCastle2 => () => Zirers.GiveZirer(30, 1),
        UpgradeCastle3 => () => Zirers.GiveZirer(55, 1),
        HatchZirerEgg => () => Zirers.GiveZirer(80, 1),
        ClearStage1_10 => () => Zirers.GiveZirer(0, 5),
        AcheiveOccupation => () => Zirers.GiveZirer(30, DB_PlayerGameData.Ins.IsHaveZirer(30) ? 5 : 6),
        SummonZirer => () => Zirers.GiveZirer(80, 5),
        ClearStage1_1 when QVGameSetting.Ins.i_guide_castle_upgrade_1 == 1 => () => GiveMaterials(300, 1),
        ClickAttack => () => GiveMaterials(500, 2),
        ClearFront => () => GiveMaterials(750, 3),
        ClearFront2 => () => GiveMaterials(1500, 4),
        UpgradeJob or UpgradeJob2 => () => Rewards.Pay(new Reward(MoneyVisualType.Dice, 100)),
        ClearInfiltration => () => Rewards.Pay(new Reward(MoneyVisualType.HeroStone, 300)),
        SummonWeapon => () => Gives.GiveWeapon(Weapon_type.Long_bow, 7, 1),
        SummonWeapon2 => () => Gives.GiveWeapon(Weapon_type.Short_bow, 0, 5),
        SummonCore => () => Gives.GivePartCopies(Parts_type.Core, 7, 1),
        SummonCore2 => () => Gives.GiveParts(Parts_type.Core, 0, GearMerging.CopiesPerStep), // all spares, to engrave it next
        ClearStage1_24 => PlayerLevel.ForcePlayerLevelUp,
        _ => null,
    };

    /// <summary>
    /// Both go out in one payment: (300, 1) pays 300 Part and 1 CastleStone.
    /// </summary>
    private static void GiveMaterials(int parts, int stones) =>
        Rewards.Pay([new(MoneyVisualType.Part, parts), new(MoneyVisualType.CastleStone, stones)]);
}
