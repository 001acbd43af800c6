using Engine;
using Game.Battle;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>
/// Points at the way to the current quest whenever the battle screen is in sight, so that the arrow comes back after
/// any detour; between quests, at a challenge to take up again. Inside a popup the arrow is that popup's.
/// </summary>
public sealed class HudGuide : Component
{
    private GuideTarget? asked;
    private QuestInfo? masked;

    private static bool IsInSight =>
        !PopupManager.IsAnyOpen
        && !RunningFight.IsSpecial
        && !Guide.IsStaging
        && Talk.Instance.Line is not { IsSmall: false }
        && !GuidePing.Instance.IsOnShownControl;

    public override void OnWake()
    {
        base.OnWake();
        Talk.Instance.Ended.Add(Lead, this); // at once, so that no notice opens between talk and mask
        QuestManager.Instance.Cleared.Add(LeadOut, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        Lead();
    }

    /// <summary>Out of the popup in which the quest was done, unless that still has something to show.</summary>
    private static void LeadOut(QuestInfo quest)
    {
        if (quest.IsFixed && PopupManager.IsAnyOpen && QuestScreens.PopupOf(quest) != 0 && !GuidePing.Instance.IsAsked)
            Guide.Ping(GuideTarget.CloseButton);
    }

    private void Lead()
    {
        var quests = QuestManager.Instance;
        var isDone = quests.GetComplete();
        var quest = isDone ? null : quests.Current;
        var way = quest == null ? null : WayTo(quest);
        var target =
            !IsInSight ? null
            : way != null ? way
            : isDone ? GuideTarget.QuestPanel
            : !StageManager.Instance.AwaitsChallenge ? null
            : quest == null || !CanPayFor(quest) ? GuideTarget.Challenge
            : quest.Step == SumRel ? GuideTarget.RelicCube
            : GuideTarget.QuestPanel; // a click on it opens the quest's page
        if (target is { } wanted && IsUnderMenu(wanted))
            target = GuideTarget.Menu;
        if (target != null)
            PointAt(target.Value, target == way ? quest : null);
        else if (asked != null && GuidePing.Instance.Target == asked)
            Guide.HidePing();
        asked = target;
    }

    // After the fixed quests the player knows how to close the menu, and has opened it for something else.
    private static bool IsUnderMenu(GuideTarget target) =>
        MainMenu.Instance.IsExpand
        && QuestManager.Instance.Current is { IsFixed: true }
        && GuideAnchor.Find(target) is { } control
        && !GuidePing.Instance.IsInReach(control);

    private void PointAt(GuideTarget target, QuestInfo? quest)
    {
        var hasBubble = Talk.Instance.Line != null;
        Guide.Ping(target, hasBubble ? 0 : Guide.UsualDelaySeconds);
        if (hasBubble || quest == null || quest == masked || !IsFirstOfItsKind(quest.Step))
            return;
        if (GuideAnchor.Find(target) is not { } control || !GuidePing.Instance.IsInReach(control))
            return;
        masked = quest;
        Guide.Mask(target);
    }

    // csharpier-ignore
    private static bool IsFirstOfItsKind(Tutorial step) =>
        step is UseSkill or EquipZirer or AutoSkill or UpgradeJob or UpgradeGoldAtk or ClearStage1_8 or ClearOccupation
            or UpgradeMine or ClaimAdsReward;

    // csharpier-ignore
    private static GuideTarget? WayTo(QuestInfo quest) => quest.Step switch
    {
        UseSkill => GuideTarget.FirstSkill,
        AutoSkill => GuideTarget.AutoSkill,
        ClaimAdsReward => GuideTarget.Goblin,
        HatchZirerEgg => QuestPanel.Instance.IsFolded ? GuideTarget.QuestPanel : GuideTarget.Nest,
        SummonRelic or SummonRelic2 or SummonRelic3 when !Talk.Instance.IsHeld => GuideTarget.RelicCube,
        ClaimAttendance => MainMenu.Instance.IsExpand ? GuideTarget.Calendar : GuideTarget.Menu,
        UpgradeGoldAtk4 or AchieveStat2 => null, // by now the player knows the way
        SumWea when IsInFirstCycle(quest) => GuideTarget.Summon,
        SumRel when IsInFirstCycle(quest) => GuideTarget.RelicCube,
        _ when !quest.IsFixed => null,
        _ when quest.TargetAction == "ClearStage" =>
            StageManager.Instance is { stageType: Stage_type.Idle, CanChangeMode: true } ? GuideTarget.Challenge : null,
        _ => ButtonOf(QuestScreens.PopupOf(quest)),
    };

    /// <summary>Whether a repeated quest can be done at once. The next challenge helps the others along.</summary>
    // csharpier-ignore
    private static bool CanPayFor(QuestInfo quest) => quest.Step switch
    {
        GoldAtk_ or GoldAtk => GoldUpgrades.CanReach(StatString.AttackPower, quest.TargetCount),
        GoldHp => GoldUpgrades.CanReach(StatString.MaxHp, quest.TargetCount),
        GoldDef => GoldUpgrades.CanReach(StatString.Defense, quest.TargetCount),
        SumWea or SumCor or SumSki or SumElm => new SummonOrder(SummonGuide.Wanted!, quest.TargetCount).Diamonds.CanPay,
        SumRel => Relics.CanOpen,
        _ => false,
    };

    private static bool IsInFirstCycle(QuestInfo quest) => quest.Id < QuestTable.FixedCount + QuestTable.CycleLength;

    private static GuideTarget? ButtonOf(GameScenePopupIndex popup) =>
        popup switch
        {
            GameScenePopupIndex.CharacterPopup => GuideTarget.Character,
            GameScenePopupIndex.EquipPopup => GuideTarget.Equipment,
            GameScenePopupIndex.SkillPopup => GuideTarget.Skills,
            GameScenePopupIndex.CastlePopup => GuideTarget.Castle,
            GameScenePopupIndex.ZirerPopup => GuideTarget.Companions,
            GameScenePopupIndex.TerritoryPopup => GuideTarget.Territory,
            GameScenePopupIndex.ConquestPopup => GuideTarget.Conquest,
            GameScenePopupIndex.EventPopup => GuideTarget.Events,
            GameScenePopupIndex.DungeonPopup => GuideTarget.Dungeons,
            GameScenePopupIndex.SummonPopup => GuideTarget.Summon,
            GameScenePopupIndex.MissionPopup => GuideTarget.Missions,
            GameScenePopupIndex.ProfilePopup => GuideTarget.Profile,
            _ => null,
        };
}
