/*
 * Holds the castle's tabs and decides which of them are locked and what is shown around them.
 * Opening the popup first grants missing fortress skins, then refreshes the locks, selects the
 * first tab and lets the guide react. While it lives, changes of the castle level or of a piece's
 * level refresh the locks again. The guide leads from here to the expansion, or through the
 * structure tab to the lamp.
 */
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The castle's levels, pieces, reinforcement and skins.</summary>
public sealed class CastlePopup : PopupObjectParent
{
    /// <summary>
    /// Shared with CastleInfoPopup, which reports these same tutorials as done after an expansion.
    /// </summary>
    internal static readonly Tutorial[] Expansions = [UpgradeCastle1, UpgradeCastle2, UpgradeCastle3, UpgradeCastle4];

    /// <summary>
    /// Here the lamp tutorial points only to its tab; the lamp's own button is pinged by
    /// StructureShown, once that tab has been selected.
    /// </summary>
    private static readonly GuideRow[] Opened =
    [
        new(Expansions, Done: false, PointAtExpansion),
        new([UpgradeLamp], Done: false, () => Guide.Ping(GuideTarget.StructureTab)),
    ];
    private static readonly GuideRow[] StructureShown =
    [
        new([UpgradeLamp], Done: false, () => Guide.Ping(GuideTarget.RaiseLamp)),
        new([UpgradeLamp], Done: false, Guide.ShowHeldLine),
    ];

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab structureTab = null!,
        reinforcementTab = null!,
        skinTab = null!;

    [Wired]
    private SceneObject gold = null!,
        materials = null!,
        portrait = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.CastlePopup;

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(OnTabSelected, this);
        // The castle level decides the lock of the skin tab, and the piece levels that of the
        // reinforcement tab.
        DB_PlayerGameData.Ins.castleLevel.reporter.Add(_ => ShowLocks(), this);
        foreach (var piece in CastlePiece.All)
            piece.LevelCell.reporter.Add(_ => ShowLocks(), this);
    }

    public override void OnShow()
    {
        CastleSkins.GrantFortressSkins();
        ShowLocks();
        tabs.Select(0);
        Guide.React(Opened);
    }

    /// <summary>
    /// Withdraws the gift's mark, so an unclaimed gift is not still on offer after closing.
    /// PointAtExpansion sets it again if the conditions still hold.
    /// </summary>
    public override void OnHide() => Guide.Mark(GuideMark.CastleGift, false);

    public void MoveEquipCore() => PopupManager.Instance.RequestHideAllAndShowPopup(new EquipPopupArgs());

    private static void PointAtExpansion()
    {
        // The gift is offered only while the setting is 0 and the first materials are lacking. The
        // ping then waits, because CastleInfoPopup.ClaimGift points at the expansion itself.
        var offersGift = QVGameSetting.Ins.i_guide_castle_upgrade_1 == 0 && CastleLevels.LacksFirstMaterials;
        Guide.Mark(GuideMark.CastleGift, offersGift);
        if (offersGift)
            Guide.HidePing();
        else
            Guide.Ping(GuideTarget.Expand);
    }

    private void ShowLocks()
    {
        structureTab.LockBecause(Unlocks.WhyLocked(CastlePiece.FirstQuestOffered));
        // Names just the pieces still short of their maximum. The query is lazy and runs only if
        // the reinforcement tab turns out to be locked.
        var missing = CastlePiece
            .All.Where(piece => !piece.IsComplete)
            .Select(piece => Texts.Get(piece.Info.PieceName));
        reinforcementTab.LockBecause(
            CastleReinforcement.IsReinforcementUnlocked
                ? null
                : Texts.Format("UnlockStatLevel", Phrases.List(missing), CastlePiece.TopLevel)
        );
        // Skins open only at the castle's top level, although GrantFortressSkins may give some
        // earlier.
        skinTab.LockBecause(CastleLevels.IsMax ? null : Texts.Format("CastleExpansionGrade", CastleDatabase.MaxLevel));
    }

    private void OnTabSelected(UITab tab)
    {
        // The two tabs with rows spend materials and show the castle's portrait; the others show
        // gold instead.
        var hasRows = tab == structureTab || tab == reinforcementTab;
        gold.SetActive(!hasRows);
        materials.SetActive(hasRows);
        portrait.SetActive(hasRows);
        if (tab == structureTab)
            Guide.React(StructureShown);
    }
}
