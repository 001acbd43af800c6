/*
 * Shows one conquest map at a time with its cleared count, and leads the player through the guided
 * conquest steps. Opening, choosing a tab and winning a fight end in ShowMap, which swaps the
 * pages and remembers the index in map. A click on a node opens nodeInfo, and closing that points
 * back at the next node. WhileGuided keeps the leading to map 0, since its targets lie on page[0].
 */
using System.Numerics;
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The conquest maps, and what a node that has just been won has paid.</summary>
public sealed class ConquestPopup : PopupObjectParent<ConquestPopupArgs>
{
    private const float UsualZoom = 0.6f;
    private const float GaugeSeconds = 0.5f;

    private static readonly Tutorial[] GuideSteps =
    [
        ClearOccupation,
        AcheiveOccupation,
        AcheiveOccupation2,
        AcheiveOccupation3,
    ];

    private static readonly GuideRow[] ResultSeen =
    [
        new([ClearOccupation, AcheiveOccupation], Done: true, Guide.ClaimOnReturn),
        new([AcheiveOccupation2, AcheiveOccupation3], Done: true, () => Guide.Ping(GuideTarget.CloseButton)),
    ];

    [Wired]
    private ConquestMapZoom chart = null!;

    [Wired]
    private ConquestPage[] page = null!;

    [Wired]
    private UITabGroup maps = null!;

    [Wired]
    private UITab[] mapTab = null!;

    [Wired]
    private Slider progress = null!;

    [Wired("progress/text")]
    private Label progressText = null!;

    [Wired]
    private ConquestNodePanel nodeInfo = null!;

    [Wired]
    private ModalPanel result = null!;

    [Wired]
    private ConquestRewards resultRewards = null!;
    /// <summary>
    /// At -1 nothing has been shown yet: ElementAtOrDefault then finds no page to hide, and
    /// WhileGuided does nothing.
    /// </summary>
    private int map = -1;
    private Tween filling;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ConquestPopup;

    private static Tutorial Step => QuestManager.Instance.questType;

    /// <summary>
    /// One open map is required, because MapToWin falls back on open[0], which would throw on an
    /// empty list.
    /// </summary>
    public override bool CanOpen() => Enumerable.Range(0, page.Length).Any(Conquest.IsMapOpen);

    public override void OnInitialize()
    {
        maps.OnSelected.Add(SelectMap, this);
        Array.ForEach(page, each => each.Clicked.Add(OpenNode, this));
        result.Closed.Add(() => Guide.React(ResultSeen), this);
        nodeInfo.Closed.Add(() => WhileGuided(() => Guide.Ping(page[0].Next.Button)), this);
        DB_PlayerGameData.Ins.conquestRwdGet.reporter.Add(_ => ShowWin(), this);
    }

    public override void OnShow()
    {
        nodeInfo.CloseAtOnce();
        for (var i = 0; i < mapTab.Length; i++)
            mapTab[i].Object.SetActive(Conquest.IsMapOpen(i));
        // The guided steps are played on the first map, so they override the choice of MapToWin.
        var wanted = GuideSteps.Contains(Step) ? 0 : MapToWin();
        maps.Select(wanted);
        // Selecting a tab also ends in ShowMap. A second call with the same index hides no page
        // and leaves the chart's focus alone; it only refreshes the nodes and restarts the gauge.
        ShowMap(wanted);
        if (Args is { Won: { } won })
        {
            result.Open();
            resultRewards.Show(won);
            SoundManager.PlayInterface("SFX/Reward");
        }
        else
            WhileGuided(LeadToNode);
        Conquest.OfferSoulStone();
    }

    public override void OnHide() => WhileGuided(StopLeading);

    /// <summary>The map that was shown last, unless nothing is left to win there.</summary>
    private int MapToWin()
    {
        // False sorts before true and the sort is stable, so the last map comes first and the
        // others keep their order: with maps 0 to 2 open and map 2 shown last, it is 2, 0, 1. If
        // all are cleared, open[0] is that last map again.
        var open = Enumerable.Range(0, mapTab.Length).Where(Conquest.IsMapOpen).OrderBy(each => each != map).ToList();
        return open.FirstOrDefault(each => Conquest.NodesOf(each).Any(node => !node.IsCleared), open[0]);
    }

    private void SelectMap(UITab tab)
    {
        ShowMap(Array.IndexOf(mapTab, tab));
        // Off map 0 the ping goes to the first tab, to bring the player back. WhileGuided would do
        // nothing there, so Guide.React is called directly, after ShowMap has updated map.
        Guide.React([new(GuideSteps, Done: false, map == 0 ? LeadToNode : () => Guide.Ping(mapTab[0]))]);
    }

    private void ShowMap(int index)
    {
        // Show comes first: it creates the page's nodes on first use, and Next below needs them.
        page[index].Show();
        if (index != map)
        {
            page.ElementAtOrDefault(map)?.Hide();
            chart.FocusNode(page[index].Next.Place, new Vector2(0.5f), UsualZoom);
        }
        // Set after the comparison and Hide above, which need the old index.
        map = index;
        var nodes = Conquest.NodesOf(map).ToList();
        var cleared = nodes.Count(node => node.IsCleared);
        progressText.Text = $"{cleared} / {nodes.Count}";
        progress.Max = nodes.Count;
        progress.Value = 0;
        filling.Cancel();
        filling = progress.GlideTo(cleared, GaugeSeconds, new TweenOptions(Ease.Linear));
    }

    /// <summary>A fight goes on behind the open map, and may be won there.</summary>
    private void ShowWin()
    {
        // The reward may change while the popup is closed. Before the first opening map is -1,
        // which is no index into page.
        if (!PopupManager.Instance.IsOpen(PopupId))
            return;
        ShowMap(map);
        nodeInfo.Refresh();
        WhileGuided(StopLeading); // the mask would hold the player to the node that has just been won
    }

    private void OpenNode(ConquestNode node)
    {
        nodeInfo.Open(node);
        if (!node.Data.IsCleared)
            WhileGuided(LeadToAttack);
    }

    private void WhileGuided(Action lead)
    {
        if (map == 0)
            Guide.React([new(GuideSteps, Done: false, lead)]);
    }

    private static void StopLeading()
    {
        GuideMaskController.Instance.Hide();
        Guide.HidePing();
    }

    /// <summary>Who comes from a battle that was not won may look elsewhere first.</summary>
    private bool IsMasked(Tutorial step) => Step == step && Args == null;

    private void LeadToNode()
    {
        var node = page[0].Next;
        var settings = QVGameSetting.Ins;
        // In the first step a setting other than 0 replaces the ping and the mask: 1 opens the
        // node at once, from where OpenNode leads on to the attack button, and other values leave
        // the player alone.
        if (Step == ClearOccupation && settings.i_guide_conqust_1 != 0)
        {
            if (settings.i_guide_conqust_1 == 1)
                OpenNode(node);
            return;
        }
        var (x, y, zoom, seconds) = GuideFocus(settings);
        chart.FocusNode(node.Place, new Vector2(x, y), zoom, seconds);
        Guide.Ping(node.Button);
        // The two later steps get the focus and the ping alone, and so does a player who comes
        // with Args.
        if (IsMasked(ClearOccupation))
            GuideMaskController.Instance.Show(node.Button, new Vector2(20, 25), cornerRadius: 40);
        else if (IsMasked(AcheiveOccupation))
            GuideMaskController.Instance.Show(node.Button, new Vector2(7, 17), cornerRadius: 10, feather: 5);
    }

    private void LeadToAttack()
    {
        var (mask, button) = (GuideMaskController.Instance, nodeInfo.ChallengeButton);
        Guide.Ping(button);
        if (IsMasked(AcheiveOccupation))
            mask.Show(button, new Vector2(7, 8), cornerRadius: 10);
        // The first step alone goes on from here: it gets a second hole, so that the node's sheet
        // stays visible beside the button.
        if (!IsMasked(ClearOccupation))
            return;
        mask.Show(button, new Vector2(4), cornerRadius: 10, feather: 5);
        mask.AddHole(nodeInfo.Sheet, Vector2.Zero, cornerRadius: 10, feather: 5);
    }

    // csharpier-ignore
    private static (float X, float Y, float Zoom, float Seconds) GuideFocus(QVGameSetting s) => Step switch
    {
        ClearOccupation =>
            (s.f_conquest_1_quest_x, s.f_conquest_1_quest_y, s.f_conquest_1_zoom, s.f_conquest_1_focus_duration),
        AcheiveOccupation =>
            (s.f_conquest_2_quest_x, s.f_conquest_2_quest_y, s.f_conquest_2_zoom, s.f_conquest_2_focus_duration),
        AcheiveOccupation2 =>
            (s.f_conquest_3_quest_x, s.f_conquest_3_quest_y, s.f_conquest_3_zoom, s.f_conquest_3_focus_duration),
        _ => (s.f_conquest_4_quest_x, s.f_conquest_4_quest_y, s.f_conquest_4_zoom, s.f_conquest_4_focus_duration),
    };
}
