using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The current quest on the battle screen. It hangs beneath the menu and folds away to the right.</summary>
public sealed class QuestPanel : Singleton<QuestPanel>
{
    private const float SlideSeconds = 0.25f;
    private const float FoldedX = 256;
    private const float FoldedToggleShift = 50;
    private const float MenuGap = 10;

    [Wired(".")]
    private Box box = null!;

    [Wired]
    private Box questUIToggleButton = null!,
        baseMenuList = null!,
        expandMenuPlace = null!;

    [Wired]
    private SceneObject arrow = null!,
        questClearOn = null!,
        questClearOnTop = null!;

    [Wired]
    private ItemSlot reward = null!;

    [Wired]
    private Group rewardGroup = null!;

    [Wired]
    private Label questText = null!;

    [Wired]
    private Slider questGauge = null!;

    [Wired("questGauge/text")]
    private Label count = null!;
    private Tween slide;
    private Vector2 togglePlace;

    public bool IsFolded { get; private set; }

    private static QuestManager Quests => QuestManager.Instance;

    // Below 2 the panel also folds by itself; from 3 on it names the first quest at which the player may fold it.
    private static int FoldSetting => QVGameSetting.Ins.i_gq_panel_open_close;
    private static bool IsAutoQuestUIToggleAllowed => FoldSetting < 2;
    private static bool IsManualQuestUIToggleAllowed => FoldSetting < 3 || Quests.Current?.Id >= FoldSetting;

    public override void OnWake()
    {
        base.OnWake();
        togglePlace = questUIToggleButton.Place;
        Quests.Started.Add(ShowQuest, this);
        Quests.Progressed.Add(ShowProgress, this);
        Quests.Cleared.Add(ShowQuestClear, this);
        Quests.Claimed.Add(ShowPayment, this);
        Quests.Finished.Add(ShowOrHide, this);
        Talk.Instance.Reached.Add(_ => ShowOrHide(), this);
        Talk.Instance.Ended.Add(ShowOrHide, this);
        Texts.Changed.Add(ShowText, this);
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, FollowBattle, this);
    }

    public override void OnStart()
    {
        base.OnStart();
        MainMenu.Instance.ButtonsChanged.Add(() => Run(SlideWhenLaidOut), this);
        box.Place = Destination;
        ShowOrHide();
    }

    public void Press()
    {
        if (Quests.GetComplete())
        {
            Input.IgnoreSecondPress(); // that of a double click must not open the next quest's screen
            Quests.CheckToCompleteQuest();
        }
        else
        {
            QuestScreens.MoveAPosition();
        }
    }

    public void Toggle()
    {
        if (!slide.IsActive && IsManualQuestUIToggleAllowed)
            SetFolded(!IsFolded);
    }

    private Vector2 Destination =>
        new(IsFolded ? FoldedX : 0, -MenuGap - DepthOf(MainMenu.Instance.IsExpand ? expandMenuPlace : baseMenuList));

    /// <summary>How far beneath the top of the screen a part of the menu ends.</summary>
    private float DepthOf(Box menuPart)
    {
        var screen = Object.Parent!.Get<Box>()!;
        return screen.Rect.Max.Y - menuPart.In(screen).Min.Y;
    }

    private void ShowQuest(QuestInfo quest)
    {
        ShowOrHide();
        ShowText();
        questText.FadeTo(1, SlideSeconds, from: 0);
        reward.Show(quest.Reward);
        reward.Object.ScaleTo(1, SlideSeconds, new TweenOptions(Ease.OutBack), from: 0.3f);
        ShowProgress();
    }

    private void ShowText()
    {
        if (Quests.Current is { } quest)
            questText.Text = $"{NumberText.Full(quest.Id + 1)}. {quest.Text}";
    }

    private void ShowProgress()
    {
        var target = Quests.Current!.TargetCount;
        questGauge.Value = target == 0 ? 1 : (float)Quests.CurrentCount / target;
        count.Number(target == 0 ? "-" : "{0:,}/{1:,}", Quests.CurrentCount, target);
    }

    private void ShowQuestClear(QuestInfo quest)
    {
        SetClearMarks(true);
        questClearOnTop.ScaleTo(1, SlideSeconds, new TweenOptions(Ease.OutBack), from: 0.2f);
        FoldByItself(false);
        SoundManager.Instance.Play("SFX/QuestClearSFX", Define.Sound.Effect);
        if (QVGameSetting.Ins.GetGuideEffect(quest.Id) == 1)
            QuestClearNotice.Instance.Show();
    }

    private void ShowPayment(QuestInfo quest)
    {
        var (type, amount, _) = quest.Reward;
        SetClearMarks(false);
        UIVfxManager.Instance.PlayParticles(type, (int)amount, reward.Object, isAboveAll: true); // the next talk opens now
        if (quest.IsFixed)
            BaseSimpleToastManager.Instance.ShowGains(quest.Reward);
        FoldByItself(false);
    }

    private void SetClearMarks(bool isShown)
    {
        questClearOn.SetActive(isShown);
        questClearOnTop.SetActive(isShown);
    }

    // In a special battle its counters take the panel's place.
    private void ShowOrHide() =>
        Object.SetActive(Quests is { IsRunning: true, IsIntroducing: false } && !RunningFight.IsSpecial);

    private void FollowBattle()
    {
        ShowOrHide();
        FoldByItself(StageManager.Instance.stageType != Stage_type.Idle && !Quests.GetComplete());
    }

    private void FoldByItself(bool isFolded)
    {
        if (IsAutoQuestUIToggleAllowed)
            SetFolded(isFolded);
    }

    private void SetFolded(bool isFolded)
    {
        if (IsFolded == isFolded)
            return;
        IsFolded = isFolded;
        questUIToggleButton.Object.Get<GuideAnchor>()!.Target = isFolded ? GuideTarget.QuestPanel : GuideTarget.None;
        rewardGroup.BlocksTouch = !isFolded;
        Slide();
    }

    // The menu hears of its buttons at the same moment as the panel.
    private async Task SlideWhenLaidOut(CancellationToken ct)
    {
        await Frames.End(ct);
        Slide();
    }

    private void Slide()
    {
        var options = new TweenOptions(Ease.OutBack);
        slide.Cancel();
        slide = Tween.Together(
            null,
            box.SlideTo(Destination, SlideSeconds, options),
            rewardGroup.FadeTo(IsFolded ? 0 : 1, SlideSeconds),
            arrow.TurnTo(IsFolded ? 180 : 0, SlideSeconds, options),
            questUIToggleButton.SlideTo(
                togglePlace + new Vector2(IsFolded ? FoldedToggleShift : 0, 0),
                SlideSeconds,
                options
            )
        );
    }
}
