/*
 * Shows one stat tree at a time and spends points on its chosen node. The fields tree and chosen
 * hold the view; tabs and nodes change them and invalidate the page, and Redraw reads everything
 * else from StatTrees, Perks and the saved data. Both raise buttons end in Raise, which leaves the
 * redraw to the StatTreeEvent.Changed subscription made in OnWake.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The stat trees: presets, nodes, and the way to the perks.</summary>
public sealed class StatPopup : CharacterPage
{
    private const int FirstQuestWithRaiseAll = 54;

    [Wired]
    private UITab[] treeTab = null!,
        presetTab = null!;

    [Wired]
    private StatSlot[] node = null!;

    [Wired]
    private Scroll nodeList = null!;

    [Wired]
    private Label treeTotal = null!;

    [Wired]
    private Image chosenIcon = null!;

    [Wired]
    private Label chosenName = null!;

    [Wired]
    private StatRow chosenValues = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired]
    private PushButton raiseButton = null!;

    /// <summary>
    /// Wired to the same object as raiseButton: one component refuses or allows the press, the
    /// other carries the action.
    /// </summary>
    [Wired("raiseButton")]
    private HoldButton raiseHold = null!;

    [Wired]
    private Price raisePrice = null!;

    [Wired]
    private PushButton raiseAllButton = null!;

    [Wired]
    private Price raiseAllPrice = null!;

    [Wired]
    private PushButton resetButton = null!;

    [Wired]
    private StatPerkSlot[] perkSlot = null!;

    [Wired]
    private SceneObject perkCover = null!;

    [Wired("condition")]
    private Label perkCondition = null!;

    private int tree;
    /// <summary>
    /// An index into both the node array and the current tree. ChangeStatType picks it anew
    /// whenever the tree is set.
    /// </summary>
    private int chosen;

    public override void OnWake()
    {
        base.OnWake();
        OnChoice(treeTab, ChangeStatType);
        OnChoice(presetTab, ChangePreset);
        raiseHold.Action = () => Raise(1);
        GlobalEventModule.AddEvent(StatTreeEvent.Changed, Invalidate, this);
        GlobalEventModule.AddEvent(LevelEvent.LevelGained, Invalidate, this);
    }

    public void SelectNode(int index)
    {
        chosen = index;
        Invalidate();
    }

    /// <summary>
    /// Offers the whole stock of free points to the chosen node alone.
    /// </summary>
    public void StatAllLevelUp() => Raise(StatTrees.FreePoints);

    /// <summary>
    /// Names the number of points spent and resets when confirmed. The popup may come back null, in
    /// which case there is nothing to mark with the warning.
    /// </summary>
    public void ResetStat() =>
        UIPopUp
            .MakePopUp_OK_CANCEL(
                Texts.Get("StatReset"),
                Texts.Format("StatResetQuestion", NumberText.Full(DB_PlayerGameData.Ins.GetAllStatLevel())),
                StatTrees.ResetStat
            )
            ?.WarnOfLoss();

    public void OpenPerks() => Popup.PerkPanel.Open();

    protected override void StartAnew() => ChangeStatType(0);

    protected override void Redraw()
    {
        var data = DB_PlayerGameData.Ins;
        ShowChoice(treeTab, tree);
        ShowChoice(presetTab, StatTrees.Preset);
        for (var i = 0; i < node.Length; i++)
            node[i].Show(tree, i, isSelected: i == chosen);
        treeTotal.Text = Texts.Format("StatPoint", StatTrees.NameOf(tree), data.GetAllStatLevelList(tree));
        resetButton.RefuseBecause(data.GetAllStatLevel() == 0 ? Texts.Get("StatNothingSpent") : null);
        raiseAllButton.Object.SetActive(Unlocks.HasReached(FirstQuestWithRaiseAll));
        ShowChosen();

        for (var i = 0; i < perkSlot.Length; i++)
            perkSlot[i].Show(Perks.Slots[i].Value, isOffered: false);
        perkCover.SetActive(!Perks.AreOpen);
        perkCondition.Text = Texts.Format("PerksFromLevel", Perks.FirstPlayerLevel);
    }

    private static void ChangePreset(int preset)
    {
        // Tapping the preset already in use does nothing, so no switch is asked for.
        if (preset != StatTrees.Preset)
            StageManager.ActOutsideFight(() => StatTrees.ChangePreset(preset));
    }

    private void ChangeStatType(int index)
    {
        // Must be set before the search, because TakesPoints reads the tree field.
        tree = index;
        // Chooses the first node that is neither full nor at its stat's limit. If node 0 is full
        // and node 1 at its limit, node 2 is chosen; if none qualifies, FirstOrDefault gives node
        // 0.
        SelectNode(Enumerable.Range(0, StatTrees.NodesPerTree).FirstOrDefault(TakesPoints));
        // Relies on SelectNode having just updated chosen. Zero seconds makes the list jump
        // instead of glide.
        nodeList.CenterOn(node[chosen].Object.Get<Box>()!, seconds: 0);

        bool TakesPoints(int i) => !StatTrees.IsFull(tree, i) && !StatLimits.IsReached(StatTrees.Node(tree, i).Stat);
    }

    private void ShowChosen()
    {
        var info = StatTrees.Node(tree, chosen);
        var level = StatTrees.Level(tree, chosen);
        var isFull = StatTrees.IsFull(tree, chosen);
        chosenIcon.Sprite = info.Icon;
        chosenName.Text = Texts.Get(info.Name);
        chosenValues.Name.Text = LevelText.Of(level);
        // A full node has no next level to describe, so its second value stays empty.
        chosenValues.Show(info.Describe(level), isFull ? "" : StatLimits.NextText(info.Stat, info.Describe(level + 1)));

        var points = StatTrees.FreePoints;
        var picture = ItemSpriteSo.GetItemSprite(MoneyVisualType.StatPoint);
        // With 5 free points this reads "5 / 1". The last argument is true at zero points.
        raisePrice.Show(picture, $"{points} / 1", points == 0);
        raiseAllPrice.Show(picture, $"{points} / {Texts.Get("BuyAll")}", points == 0);
        // A full node is named before missing points, since more points would not help there. Both
        // buttons share the reason.
        var refusal =
            isFull ? Texts.Get("StatNodeFull")
            : points == 0 ? Texts.Get("StatNoPoints")
            : null;
        raiseButton.RefuseBecause(refusal);
        raiseAllButton.RefuseBecause(refusal);
    }

    private void Raise(int points)
    {
        // A refused raise ends here, without sound or sparks.
        if (!StatTrees.Raise(tree, chosen, points))
            return;
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        sparks.Play();
    }
}
