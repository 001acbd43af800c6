using Engine;

namespace Game.Screens;

/// <summary>A game's instruction, record and reward, before its start.</summary>
public sealed class ReadyWindow : Component
{
    private const float TakenAlpha = 0.4f;

    [Wired("words")]
    private Label title = null!;

    [Wired]
    private Booth booth = null!;

    [Wired]
    private Label help = null!;

    [Wired]
    private GameFact best = null!;

    [Wired]
    private SceneObject reward = null!;

    [Wired]
    private Image coins = null!;

    [Wired]
    private Label rewardText = null!,
        tip = null!;

    public void Show(MiniGameInfo info)
    {
        title.Text = Texts.Get(info.Name);
        booth.Show(info, caption: "GameGold" + info.Gold);
        help.Text = Texts.Get(info.Name + "Help");
        best.Object.SetActive(info.ShowsBest);
        best.ShowBest(info);
        reward.SetActive(info.Gold == GoldRule.OnceADay);
        if (!reward.ActiveSelf)
            return;
        var isWaiting = MiniGameRecords.PaysGoldNow(info);
        coins.Color = Color.White.Fade(isWaiting ? 1 : TakenAlpha);
        rewardText.Text = Texts.Get(isWaiting ? "GameRewardWaiting" : "GameRewardTaken");
        tip.Text = Texts.Get(isWaiting ? info.Name + "Tip" : "GameRewardTakenTip");
    }
}
