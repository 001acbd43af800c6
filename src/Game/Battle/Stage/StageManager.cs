using Engine;

namespace Game.Battle;

/// <summary>
/// Knows which kind of fight runs, and takes the requests to change it. Exactly one task runs the current mode; a new
/// mode cancels it and starts from whatever state the field is in, so any request is safe at any moment.
/// </summary>
public sealed partial class StageManager : Singleton<StageManager>
{
    /// <summary>Idle kills for each elite or stage boss.</summary>
    public const int goal_monster_kill = 100;

    private const int FirstQuestWithConfirmation = 59;

    /// <summary>When a challenge begins, the guide points at the skill.</summary>
    private static readonly GuideRow[] Challenged =
    [
        new([Tutorial.ClearStage1_1], Done: false, () => Guide.Ping(GuideTarget.FirstSkill, delay: 2)),
    ];

    /// <summary>By how much the battle power has to grow before a lost fight is worth another click.</summary>
    private const double GrowthForNextTry = 1.25;

    private CancellationTokenSource? run;
    private bool hasSentAll;
    private Running tellingLoss;

    /// <summary>Null in the stages.</summary>
    public SpecialBattle? Special { get; private set; }
    public Stage_type stageType => RunningFight.Mode;
    public Sp_stage_type sp_Stage_Type => Special?.Kind ?? Sp_stage_type.Null;

    /// <summary>Kills since the fight began or, in idle farming, since the last elite.</summary>
    public int now_monster_kill { get; private set; }

    /// <summary>
    /// False while the way into idle farming or a challenge runs; the challenge button then does nothing.
    /// </summary>
    public bool CanChangeMode { get; private set; } = true;

    /// <summary>A transition runs: nothing spawns, and the castle cannot fall.</summary>
    public bool IsFading { get; private set; }

    /// <summary>
    /// Only a click leads on, and it is time for it: something else has broken off the climb, or the player has grown since
    /// the last defeat.
    /// </summary>
    public bool AwaitsChallenge =>
        stageType == Stage_type.Idle && !Stages.IsAllChapterClear && Data.powerPoint.Value >= Data.nextTryPower.Value;

    /// <summary>The battle power that makes another try worth a click, after a fight lost now.</summary>
    public static double PowerForNextTry => GrowthForNextTry * Data.powerPoint.Value;

    public bool IsInRaid => sp_Stage_Type == Sp_stage_type.World_boss;
    public bool IsInDungeonStage => sp_Stage_Type != Sp_stage_type.Null && !IsInRaid;
    public bool IsInBossStage => stageType is Stage_type.Main or Stage_type.Boss;

    /// <summary>Early in the tutorial, leaving a fight needs no confirmation.</summary>
    public static bool IsAutoChallengeMode => !Unlocks.HasReached(FirstQuestWithConfirmation);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>What the battle screen calls the fight.</summary>
    public string Title =>
        Special?.Title ?? (stageType == Stage_type.Boss ? Texts.Get("ChapterBossTry") : Stages.Title(Stages.Now));

    public static void NotifyFormationChanged() => GlobalEventModule.EmitEvent(StageEvent.FormationChanged);

    /// <summary>For a change that ends a running fight: then the player is asked first.</summary>
    public static void ActOutsideFight(Action change, bool notifyFormationChanged = true)
    {
        if (!Instance.ConfirmStageCancel(change, notifyFormationChanged))
            change();
    }

    /// <summary>
    /// For the way into another fight: the player is asked first where it ends another, or the fight against a chapter's
    /// boss. A challenge run can be begun again at any time.
    /// </summary>
    public static void EnterFromFight(Action enter)
    {
        if (IsAutoChallengeMode || Instance.stageType is Stage_type.Main or Stage_type.Idle)
            enter();
        else
            AskToLeave(enter);
    }

    /// <summary>Starts farming.</summary>
    public void Init()
    {
        Stages.LimitToLastStage();
        StageSelect.ReturnToFarming();
        FarmAtOnce();
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, FollowLastStage, this);
    }

    /// <summary>The challenge button.</summary>
    public void ChallengeMode()
    {
        if (!CanChangeMode)
            return;
        Guide.React(Challenged);
        ForceChallengeMode();
    }

    /// <summary>Starts a challenge run, or the fight against the chapter's boss when that is due.</summary>
    public void ForceChallengeMode()
    {
        if (GuideMaskController.HasInstance)
            GuideMaskController.Instance.Hide();
        Stages.MoveTo(StageSelect.NextChallenge);
        if (Stages.IsChapterBossDue)
            Begin(Stage_type.Boss, FightChapterBoss);
        else
            Begin(Stage_type.Main, Challenge);
    }

    /// <summary>Leaves whatever runs for a special battle.</summary>
    /// <param name="keepsWindows">For a battle that begins by itself, behind what the player has open.</param>
    /// <returns>False when the battle refuses the player; nothing has changed then.</returns>
    public bool Enter(SpecialBattle battle, bool keepsWindows = false)
    {
        if (!battle.CanEnter)
            return false;
        if (!keepsWindows)
            PopupManager.Instance.RequestHidePopupAll();
        Begin(Stage_type.Null, ct => FightSpecial(battle, ct), battle);
        return true;
    }

    /// <summary>The way out on the battle screen. The player is asked first when that loses a record.</summary>
    public void AskToGiveUp()
    {
        if (Special?.LossByLeaving == null)
            GiveUp();
        else
            AskToLeave(GiveUp);
    }

    /// <summary>Leaves the running fight for idle farming. It is too late when the castle has fallen.</summary>
    public void GiveUp()
    {
        if (Battlefield.Instance.castle.Entity.IsDeath)
            return;
        if (Special != null)
            EndSpecial(BattleEnd.GivenUp);
        else if (stageType != Stage_type.Idle)
            Begin(Stage_type.Idle, Farm);
    }

    /// <summary>Leaves whatever runs to farm another stage, or <see cref="StageSelect.Best"/>.</summary>
    public void MoveToStage(int stage)
    {
        StageSelect.Choose(stage);
        Begin(Stage_type.Idle, Farm);
        Data.nextTryPower.Value = PowerForNextTry;
    }

    /// <summary>Called when the castle falls.</summary>
    public void FailAndRestart()
    {
        if (!IsFading)
            Fall(Slots.Create(ref run, Object.Life)).Forget();
    }

    /// <summary>Called at every monster's death.</summary>
    public void CountKill()
    {
        now_monster_kill++;
        // The win is noticed a frame later, and a shot in flight must not take it away before.
        if (hasSentAll && Monsters.Living.Count == 0)
            Battlefield.Instance.castle.Entity.ProtectUntilNextFight();
        if (stageType != Stage_type.Idle || IsFading || now_monster_kill < goal_monster_kill)
            return;
        now_monster_kill -= goal_monster_kill;
        SpawnManager.Instance.SpawnBossOrElite();
    }

    /// <summary>Asks whether to leave the running fight for a change of formation.</summary>
    /// <returns>False when the caller may act at once; true when <paramref name="action"/> runs after a yes.</returns>
    public bool ConfirmStageCancel(Action action, bool notifyFormationChanged = true)
    {
        if (IsAutoChallengeMode || !(IsInDungeonStage || IsInBossStage))
        {
            if (notifyFormationChanged)
                NotifyFormationChanged();
            return false;
        }
        AskToLeave(() =>
        {
            var wasClimbing = IsInBossStage;
            GiveUp();
            if (wasClimbing)
                Data.nextTryPower.Value = 0; // the player wants to go on with the change
            action();
            if (notifyFormationChanged)
                NotifyFormationChanged();
        });
        return true;
    }

    private static void AskToLeave(Action yes)
    {
        var question = UIPopUp.MakePopUp_OK_CANCEL(
            Texts.Get("PopupGuidance"),
            Texts.Get(Instance.Special?.LossByLeaving ?? "PopupGuidanceInfoBoss"),
            yes
        )!;
        if (Instance.stageType != Stage_type.Main) // a challenge run can be begun again at any time
            question.WarnOfLoss();
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, question.CLICK_CANCEL, question); // the fight is over
    }

    private void FollowLastStage()
    {
        if (Stages.LimitToLastStage())
            Begin(Stage_type.Idle, Farm);
    }

    /// <summary>Ends what runs, and plays a mode until another begins.</summary>
    /// <param name="battle">The special battle that begins, if it is one.</param>
    /// <param name="endOfLast">How the special battle has ended that runs until now, if there is one.</param>
    private void Begin(
        Stage_type mode,
        Func<CancellationToken, Task> play,
        SpecialBattle? battle = null,
        BattleEnd endOfLast = BattleEnd.GivenUp
    )
    {
        var left = Special;
        var isDefeat = endOfLast == BattleEnd.CastleFell && stageType != Stage_type.Idle;
        var ct = Slots.Create(ref run, Object.Life);
        Special = battle;
        SetMode(mode);
        DungeonUI.Instance.Off();
        // After a defeat the player decides anew.
        if (isDefeat || (left != null && endOfLast == BattleEnd.GivenUp))
            Dungeons.TriesNextFloor = false;
        play(ct).Forget();
        // Last, because it looks at what follows it, and may ask for yet another mode.
        left?.End(endOfLast);
    }

    private void EndSpecial(BattleEnd end) =>
        Begin(
            Stage_type.Idle,
            ct =>
            {
                FarmAtOnce();
                return Fade.FadeInFromDark(ct); // behind the result, instead of a sudden change of scenery
            },
            endOfLast: end
        );

    private void SetMode(Stage_type mode)
    {
        if (mode != Stage_type.Idle)
            tellingLoss.Stop();
        if (mode is Stage_type.Main or Stage_type.Boss)
        {
            Data.nextTryPower.Value = 0; // whatever breaks it off, be it the end of the game
        }
        else if (IsInBossStage)
        {
            if (mode == Stage_type.Idle)
                Data.nextTryPower.Value = PowerForNextTry;
            StageSelect.ReturnToFarming();
        }
        RunningFight.Mode = mode;
        GlobalEventModule.EmitEvent(StageEvent.ModeChanged);
    }
}
