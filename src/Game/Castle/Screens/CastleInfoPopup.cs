/*
 * Shows the castle beside its next level with the price of expanding, and carries the expansion
 * out. CastleLevelUp either opens the shortage panel, whose BuyMaterial and GetMaterial lead to
 * places where materials are found, or hands LevelUp to the stage manager. A successful LevelUp
 * plays its effects, may open the result panel and then tells the guide. Changes in parts, stones
 * or the gift mark invalidate the view, and Redraw reads everything afresh from the castle's data.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The page that expands the castle, with the panels for missing materials and for the result.</summary>
public sealed class CastleInfoPopup : RedrawnView
{
    private const int FirstQuestWithShop = 9;
    private const int FirstQuestWithFront = 31;

    /// <summary>
    /// For use after an expansion has succeeded, hence Done is true; CastlePopup lists the same
    /// tutorials with Done false when it opens.
    /// </summary>
    private static readonly GuideRow[] Expanded = [new(CastlePopup.Expansions, Done: true, Guide.ClaimOnReturn)];

    [Wired]
    private CastleCard current = null!,
        next = null!,
        complete = null!;

    [Wired]
    private SceneObject arrow = null!,
        costs = null!;

    [Wired]
    private MaterialLine[] cost = null!;

    [Wired]
    private PushButton expandButton = null!;

    [Wired]
    private SceneObject gift = null!;

    [Wired]
    private ModalPanel shortage = null!;

    [Wired]
    private MaterialLine[] missing = null!;

    [Wired]
    private ModalPanel result = null!;

    [Wired]
    private CastleCard before = null!,
        after = null!;

    [Wired]
    private Label newPiece = null!;

    [Wired]
    private Particles confetti = null!;

    public override void OnWake()
    {
        base.OnWake();
        Items.Watch(MoneyVisualType.Part, Invalidate, this);
        Items.Watch(MoneyVisualType.CastleStone, Invalidate, this);
        GlobalEventModule.AddEvent(GuideMark.CastleGift, Invalidate, this);
    }

    public void CastleLevelUp()
    {
        if (!CastleLevels.CanExpand)
        {
            ShowCosts(missing);
            shortage.Open();
        }
        else
        {
            // LevelUp is passed as a callback, so nothing after this call may count on the level
            // having risen already.
            StageManager.ActOutsideFight(LevelUp);
        }
    }

    public void ClaimGift()
    {
        // Clearing the mark also invalidates this view through the event watched in OnWake, and
        // Redraw then hides the gift. The guide's ping, held back while the gift was offered,
        // comes last.
        Guide.Mark(GuideMark.CastleGift, false);
        Rewards.Show(CastleLevels.ClaimFirstMaterials());
        Guide.Ping(GuideTarget.Expand);
    }

    public void CloseExpansionPopup() => result.Close();

    /// <summary>Stones are sold for loyalty points, and parts for diamonds.</summary>
    public void BuyMaterial() =>
        OpenSource(
            new ShopPopupArgs(CastleLevels.StonesCost.CanPay ? new NormalTab() : new MileageTab()),
            FirstQuestWithShop
        );

    public void GetMaterial() => OpenSource(new DungeonPopupArgs(Dungeons.Front), FirstQuestWithFront);

    protected override void Redraw()
    {
        var canGrow = !CastleLevels.IsMax;
        (canGrow ? current : complete).Show(CastleDatabase.CurLevel, isOwn: true);
        // There is no level above the top one to show, so the next card is left as it was and
        // hidden below.
        if (canGrow)
            next.Show(CastleDatabase.CurLevel + 1);
        current.Object.SetActive(canGrow);
        next.Object.SetActive(canGrow);
        complete.Object.SetActive(!canGrow);
        arrow.SetActive(canGrow);
        costs.SetActive(canGrow);
        ShowCosts(cost);
        expandButton.Words.Text = canGrow ? Texts.Get("Expansion") : Texts.Get("ExpansionDone");
        expandButton.RefuseBecause(canGrow ? null : Texts.Get("ExpansionDone"));
        gift.SetActive(Guide.IsMarked(GuideMark.CastleGift));
    }

    /// <summary>
    /// Both sets of lines need at least two entries, with parts at 0 and stones at 1.
    /// </summary>
    private static void ShowCosts(MaterialLine[] lines)
    {
        lines[0].Show(CastleLevels.PartsCost);
        lines[1].Show(CastleLevels.StonesCost);
    }

    private void OpenSource(PopupArgs popup, int firstQuest)
    {
        // A locked source only shows its reason; the shortage panel stays open, so the player can
        // choose the other one.
        if (Unlocks.WhyLocked(firstQuest) is { } reason)
        {
            Refusal.Show(reason);
            return;
        }
        shortage.Close();
        PopupManager.Instance.ShowPopup(popup);
    }

    private void LevelUp()
    {
        // The level and price are settled inside CastleLevels.LevelUp. When it refuses, there is
        // no sound, no result and no step of the guide.
        if (!CastleLevels.LevelUp())
            return;
        confetti.Play();
        SoundManager.PlayInterface("SFX/BuildingSound");
        // Any setting but 0 skips the result panel only; the effects and the guide still run.
        if (QVGameSetting.Ins.i_guide_castle_upgrade_result == 0)
            ShowResult(CastleDatabase.CurLevel);
        Guide.React(Expanded);
    }

    private void ShowResult(int level)
    {
        result.Open();
        // After reaching level 3, the left card shows level 2 and the right one level 3, with the
        // gains since level 2 marked.
        before.Show(level - 1);
        after.Show(level, risenFrom: level - 1);
        // Find gives null when no piece unlocks at exactly this level, and the line is then shown
        // with empty text.
        var piece = Array.Find(CastlePiece.All, each => each.Info.UnlockedCastleLevel == level);
        newPiece.Show(piece == null ? "" : Texts.Format("CastleNewPiece", Texts.Get(piece.Info.PieceName)));
    }
}
