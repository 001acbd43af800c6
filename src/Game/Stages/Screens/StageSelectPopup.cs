using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Shows the monsters and drops of the stages reached, and moves idle farming to one of them.</summary>
public sealed class StageSelectPopup : PopupObjectParent
{
    private static readonly Color BossStageColor = Color.Parse("#B32B4F");
    private static readonly Color PlainStageColor = Color.Parse("#42986F");

    [Wired]
    private SpriteView landscape = null!;

    [Wired]
    private Label chapterName = null!;

    [Wired]
    private Panel nowStageBg = null!;

    [Wired]
    private Image stageIcon = null!;

    [Wired]
    private Label stageName = null!;

    [Wired]
    private MonsterCard[] monster = null!;

    [Wired]
    private RewardRow drops = null!;

    [Wired]
    private SceneObject upChapter = null!,
        downChapter = null!;

    [Wired]
    private PushButton moveButton = null!,
        highestButton = null!;

    private int selected;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.StageSelectPopup;

    public override bool CanOpen() => !StageManager.Instance.IsFading;

    public override void OnWake()
    {
        base.OnWake();
        // Challenge runs go on behind the popup.
        GlobalEventModule.AddEvent(StageEvent.Cleared, ShowAgain, this);
    }

    public override void OnShow() => Show(Stages.Now);

    public void StepStages(int steps) => Show(StageSelect.StepStages(selected, steps));

    public void UpChapter() => Show(StageSelect.UpChapter(selected));

    public void DownChapter() => Show(StageSelect.DownChapter(selected));

    public void MoveStage() => MoveTo(selected);

    public void MoveHighStage() => MoveTo(StageSelect.Best);

    private static string? AlreadyAt(int stage) => stage == Stages.Now ? Texts.Get("StageAlreadyHere") : null;

    private void MoveTo(int stage)
    {
        StageManager.Instance.MoveToStage(stage);
        HidePopup();
    }

    private void ShowAgain()
    {
        if (Object.Active)
            Show(selected);
    }

    private void Show(int stage)
    {
        selected = stage;
        ShowChapter(Stages.ChapterOf(stage));
        upChapter.SetActive(StageSelect.UpChapter(stage) != stage);
        downChapter.SetActive(StageSelect.DownChapter(stage) != stage);

        var hasBoss = Stages.HasStageBoss(stage);
        nowStageBg.Color = hasBoss ? BossStageColor : PlainStageColor;
        stageIcon.Sprite = Sprites.Get(hasBoss ? "ui_stage_icon_06" : "ui_stage_icon_05");
        for (var slot = 0; slot < monster.Length; slot++)
            monster[slot].Show(stage, slot);
        ShowDrops();

        var best = StageSelect.BestToFarm;
        highestButton.Words.Text = $"{Stages.Number(best)}\n{Texts.Get("QuickMove")}";
        highestButton.RefuseBecause(AlreadyAt(best));
        moveButton.RefuseBecause(AlreadyAt(stage));
    }

    private void ShowChapter(int chapter)
    {
        landscape.Sprite = StageThemeData.View(Assets.Get<StageThemeData>().OfChapter(chapter).Landscape);
        chapterName.Text = Texts.Format("Chapter", chapter + 1);
        stageName.Text = $"{Stages.LandOf(chapter)} {selected % Stages.StagePerChapter + 1}";
    }

    private void ShowDrops()
    {
        int[] gear = DropEquipment.At(selected) is { } row ? [row.Equip1DropIndex, row.Equip2DropIndex] : [];
        drops.Show([
            One(MoneyVisualType.Gold, Drops.AmountFactor(StatString.GoldAmount)),
            One(MoneyVisualType.Exp, Drops.AmountFactor(StatString.ExpAmount)),
            .. gear.Select(number => RandomRewards.BoxOf(number, isCore: false, 1)),
            .. gear.Select(number => RandomRewards.BoxOf(number, isCore: true, 1)),
            One(MoneyVisualType.EnchantStone),
            One(MoneyVisualType.Dice),
            One(MoneyVisualType.Part),
            .. KillDrops.MaterialsAt(selected).Select(material => One(material)),
            One(MoneyVisualType.BountyEnter),
        ]);

        Reward One(MoneyVisualType item, decimal factor = 1) => new(item, Drops.AmountOf(item, selected) * factor);
    }
}
