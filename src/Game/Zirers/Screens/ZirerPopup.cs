using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The collection: all companions by element, the selected one in large, and evolution.</summary>
public sealed class ZirerPopup : PopupObjectParent
{
    [Wired]
    private ZirerSkillRow skills = null!;

    [Wired]
    private Label affinityLevel = null!;

    [Wired]
    private PushButton evolveAllButton = null!;

    [Wired]
    private ZirerOutcome outcome = null!;

    [Wired]
    private StatusInfoPanel bubble = null!;

    [Wired]
    private Box bubblePlace = null!;

    private ZirerGuide guide = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ZirerPopup;

    [Wired]
    public ZirerRoster Roster { get; private set; } = null!;

    [Wired]
    public ZirerCard Card { get; private set; } = null!;

    [Wired]
    public PushButton EvolveButton { get; private set; } = null!;

    [Wired]
    public PushButton EquipButton { get; private set; } = null!;

    private static int Selected => ZirerSelection.SelectNum;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public override void OnInitialize()
    {
        guide = new ZirerGuide(this);
        Roster.Changed.Add(ShowSelected, this);
        Roster.Clicked.Add(isTab => guide.Lead(isTab ? ZirerGuide.Moment.Tab : ZirerGuide.Moment.Other), this);
        Roster.List.DoubleClicked.Add(_ => OpenDetails(), this);
        QuestManager.Instance.Started.Add(_ => LeadIfInSight(), this);
    }

    public override void OnShow()
    {
        ZirerBadges.CheckZirerAll();
        Roster.SetFilter(null);
        guide.Lead(ZirerGuide.Moment.Opening);
    }

    public override void OnRevealed()
    {
        Roster.Select(Selected);
        guide.Lead();
    }

    public override void OnHide()
    {
        bubble.Close();
        ZirerGuide.HideMaskOver(this);
        ZirerBadges.ClearSelected();
    }

    public void EvolutionZirer()
    {
        if (ZirerEvolution.EvolutionZirer(Selected))
            OnEvolved(() => outcome.Celebrate(Texts.Get("ZirerEvolved"), Card.Figure));
        else
            Refusal.Show(Texts.Get(ZirerDatabase.IsSSS(Selected) ? "ZirerTopRank" : "ZirerSincErr"));
    }

    public void AllEvolutionZirer()
    {
        if (ZirerEvolution.AllEvolutionZirer() is [_, ..] gained)
            OnEvolved(() => Rewards.Show(gained));
        else
            Refusal.Show(Texts.Get("ZirerSincErr"));
    }

    public void Equip()
    {
        if (!Data.IsHaveZirer(Selected))
            Refusal.Show(Texts.Get("NotOwned"));
        else if (!ZirerGuide.TryEquipDirectly())
            OpenPresets();
    }

    public void OpenParty()
    {
        if (!Data.IsHaveZirer(Selected) || Data.IsEquipedZirer(Selected)) // anybody else has been picked for a place
            ZirerSelection.SelectForEmptyPlace();
        OpenPresets();
    }

    public void OpenDetails() => PopupManager.Instance.ShowPopup(GameScenePopupIndex.ZirerDetailInfoPopup);

    public void ExplainDamage() => bubble.Open(bubblePlace, Texts.Get("ZirerATK"), Texts.Get("ZirerDmgInfo"));

    private static void OpenPresets() =>
        StageManager.ActOutsideFight(
            () => PopupManager.Instance.ShowPopup(GameScenePopupIndex.ZirerPresetPopup),
            notifyFormationChanged: false
        );

    private void LeadIfInSight()
    {
        if (Object.Active)
            guide.Lead();
    }

    private void OnEvolved(Action celebrate)
    {
        Roster.Redraw();
        SoundManager.PlayInterface("SFX/ZirerEvolution");
        if (!guide.TryStageEvolution())
            celebrate();
    }

    private void ShowSelected()
    {
        var isTop = ZirerDatabase.IsSSS(Selected);
        Card.Show(Selected);
        skills.Show(Selected);
        affinityLevel.Show(isTop ? $"<sprite name=\"icon_heart\"> {Data.GetZirerAffinityLv(Selected)}" : "");
        EvolveButton.Words.Text = isTop
            ? Texts.Get("ZirerTopRank")
            : Texts.Format("ZirerEvolveTo", ZirerDatabase.GetZirerRank(Selected + 1));
        EvolveButton.LooksOff = !isTop && !ZirerEvolution.CanEvolve(Selected);
        evolveAllButton.LooksOff = !ZirerEvolution.CanEvolveAny();
        EquipButton.LooksOff = !Data.IsHaveZirer(Selected);
    }
}
