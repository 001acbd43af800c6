using System.Numerics;
using Engine;
using Game.Battle;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>What happens as a guided quest begins, at a line of its talk, and after talk or effect.</summary>
public sealed class QuestSteps : Singleton<QuestSteps>
{
    private const int PracticeMonsters = 5;

    /// <summary>The companions' place on which the guide's gifts fall.</summary>
    private const int GiftPlace = 6;

    private static QuestManager Quests => QuestManager.Instance;
    private static QVGameSetting Settings => QVGameSetting.Ins;
    private static Vector2 GiftPosition => ZirerManager.Instance.Place(GiftPlace).Position;

    // csharpier-ignore
    private GuideRow[] AtStart =>
    [
        new([EquipZirer], Done: false, () => Show(GuideMark.FirstEgg)),
        new([EquipMelleZirer], Done: false, () => Show(GuideMark.SecondEgg)),
        new([ClearStage1_1], Done: null, StartFirstChallenge),
        new([EarnZirerEgg], Done: true, () => Show(GuideMark.Nest)),
        new([KillMonster2, ClearStage1_18], Done: null, () => FeverSystem.Instance.ForceFeverStart()),
        new([KillMonster2], Done: null, () => Battlefield.Instance.player.Skills.ResetCooldowns()),
        new([UpgradeMine], Done: null, StartChallenge),
        new([ClaimAdsReward], Done: null, GoblinRewards.Unlock),
        new([SummonRelic], Done: null, () => Pickups.Instance.DropCube.Spawn(GiftPosition)),
    ];

    // csharpier-ignore
    private GuideRow[] AfterTalk =>
    [
        new([UseSkill], Done: false, () => Show(GuideMark.SkillGift)),
        new([ClearStage1_1], Done: false, StartFirstChallenge),
        new([EarnZirerEgg], Done: null, Guide.ReportAndClaim),
        new([ClickAttack], Done: false, () => Show(GuideMark.TapHint)),
        new([EarnSkill], Done: false, () => Show(GuideMark.SkillBook)),
        new([SetNickName], Done: false, () => PopupManager.Instance.ShowPopup(new ProfilePopupArgs(Renames: true))),
        new([ClaimAttendance], Done: false, QuestScreens.MoveAPosition),
    ];

    public override void OnWake()
    {
        base.OnWake();
        Quests.Started.Add(Begin, this);
        Quests.Cleared.Add(_ => EndAdvice(), this);
        Quests.Claimed.Add(Celebrate, this);
        Quests.Finished.Add(() => Talk.Instance.Begin(Dialogue.Of(FinishGuide)), this);
        Talk.Instance.Reached.Add(TriggerEvent, this);
        Talk.Instance.Ended.Add(() => Guide.React(AfterTalk), this);
    }

    public override void OnStart()
    {
        base.OnStart();
        Pickups.Instance.DropCube.Arrived.Add(() => Run(ExplainCube), this);
    }

    /// <summary>The player has clicked a staged effect away.</summary>
    public static void Finish(GuideMark effect)
    {
        Guide.Mark(effect, false);
        SequelOf(effect)?.Invoke();
    }

    // csharpier-ignore
    private static Action? SequelOf(GuideMark effect) => effect switch
    {
        GuideMark.SkillGift => StartUseSkill,
        GuideMark.FirstEgg or GuideMark.ThirdEgg => Guide.ShowHeldLine,
        GuideMark.JobLetter => () => PopupManager.Instance.ShowPopup(GameScenePopupIndex.JobChangePaper),
        GuideMark.SkillBook => () => Show(GuideMark.SkillLearnt),
        GuideMark.EggFound => StartEarnZirerEgg,
        GuideMark.SkillLearnt or GuideMark.NestEgg or GuideMark.Evolved1 or GuideMark.Evolved2 or GuideMark.Evolved3
            => Guide.ReportAndClaim,
        _ => null,
    };

    private void Begin(QuestInfo quest)
    {
        var isSilent = quest.Step == ClearStage1_1 && Settings.i_gq_npc_2 == 0;
        var lines = isSilent ? [] : Dialogue.Of(quest.Step);
        Talk.Instance.Begin(Array.FindAll(lines, line => !Quests.IsDone(line.Aim ?? quest.Step)));
        Guide.React(AtStart);
    }

    // A bubble says how the quest is done: beside the arrow on its reward that would be a wrong way. A quest that is
    // complete from its start has none.
    private static void EndAdvice()
    {
        if (Talk.Instance.Line is { IsSmall: true })
            Talk.Instance.Begin([]);
    }

    // Holds a line back for the effect or the screen that it speaks of.
    private static void TriggerEvent(Dialogue line)
    {
        if (line.Held == LineHold.Never || (line.Held == LineHold.WhileQuestIsOpen && Quests.GetComplete()))
            return;
        Talk.Instance.Hold();
        if (line.Effect is { } effect)
            Show(effect);
    }

    private static void Celebrate(QuestInfo claimed)
    {
        var next = claimed.Id + 1;
        if (claimed.Step == AutoSkill)
            Pickups.Instance.DropBox.Spawn(GiftPosition);
        if (next == Settings.i_guide_review && WebPages.Exists(WebPage.Store))
            Show(GuideMark.Review);
        else if (UnlockBanner.IsDueAt(next))
            Show(GuideMark.Unlock);
    }

    private static void Show(GuideMark effect) => Guide.Mark(effect, true);

    private static void StartUseSkill()
    {
        for (var i = 0; i < PracticeMonsters; i++)
            SpawnManager.Instance.MonsterSpawn(0);
        for (var preset = 0; preset < SkillSlots.PresetCount; preset++)
            DB_PlayerGameData.Ins.SkillSlot(preset)![0].Value = StepRewards.FirstSkill + 1;
        Battlefield.Instance.player.Skills.ResetCooldowns();
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange);
    }

    private static void StartEarnZirerEgg()
    {
        Show(GuideMark.Nest);
        Guide.ShowHeldLine();
    }

    // After a restart, what was earned meanwhile may have opened while the cube flew.
    private static async Task ExplainCube(CancellationToken ct)
    {
        await Frames.Until(() => !PopupManager.IsAnyOpen, ct);
        Guide.React([new([SummonRelic], Done: null, Guide.ShowHeldLine)]);
    }

    private void StartFirstChallenge()
    {
        if (Settings.i_guide_stage_auto_1 == 0)
            StartChallenge();
    }

    // Only out of idle farming: a fight that the player has chosen goes on. The large talk box would hide the fight.
    private void StartChallenge() =>
        Run(async ct =>
        {
            var stage = StageManager.Instance;
            await Frames.Until(() => stage.CanChangeMode && Talk.Instance.Line is not { IsSmall: false }, ct);
            if (stage.stageType == Stage_type.Idle)
                stage.ForceChallengeMode();
        });
}
