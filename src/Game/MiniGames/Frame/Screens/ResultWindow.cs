using Engine;

namespace Game.Screens;

/// <summary>What a game tells about its end, translated. The record follows the facts by itself.</summary>
public sealed record ResultTexts(string Title, params (string Name, string Value)[] Facts)
{
    public Color TitleColor { get; init; } = Palette.Cream;

    /// <summary>The title "Result".</summary>
    public static ResultTexts Plain(params (string Name, string Value)[] facts) => new(Texts.Get("GameResult"), facts);
}

/// <summary>A finished game's score, record and gold.</summary>
public sealed class ResultWindow : Component
{
    private const float RollSeconds = 0.6f;

    private readonly List<GameFact> factViews = [];

    [Wired("words")]
    private Label title = null!;

    [Wired]
    private Label score = null!,
        difference = null!;

    [Wired]
    private SceneObject rays = null!;

    [Wired]
    private Particles confetti = null!;

    [Wired]
    private SceneObject facts = null!;

    [Wired]
    private Template fact = null!;

    [Wired]
    private SceneObject reward = null!;

    [Wired]
    private Label gold = null!;

    [Wired]
    private SceneObject rewardTaken = null!;

    [Wired]
    private PushButton okButton = null!;

    [Wired]
    private SceneObject retryButton = null!;

    public void Show(MiniGameInfo info, double value, string format, MiniGameResult result, ResultTexts texts)
    {
        Object.SetActive(true);
        title.Text = texts.Title;
        title.Color = texts.TitleColor;
        RollUp(value, format);
        ShowDifference(info, result);
        ShowFacts(info, result, texts);
        reward.SetActive(result.Gold > 0 || (info.Gold != GoldRule.NoGold && !info.ShowsBest));
        gold.Text = ItemTexts.Short(result.Gold);
        rewardTaken.SetActive(result.Gold == 0 && info.Gold == GoldRule.OnceADay && !MiniGameRecords.PaysGoldNow(info));
        retryButton.SetActive(info.ShowsBest);
        okButton.Kind = info.ShowsBest ? ButtonKind.Slate : ButtonKind.Gold;
    }

    private void RollUp(double value, string format) =>
        Tween.Value(
            Object,
            0,
            1,
            RollSeconds,
            share => score.Number(format, share < 1 ? Math.Floor(value * share) : value),
            new TweenOptions(Life: Until.Inactive)
        );

    private void ShowDifference(MiniGameInfo info, MiniGameResult result)
    {
        var amount = info.FormatScore(result.Difference);
        var isCompared = result.IsRecord || (info.ShowsBest && MiniGameRecords.Best(info) > 0);
        difference.Show(isCompared ? Texts.Format(result.IsRecord ? "GameNewRecord" : "GameToRecord", amount) : "");
        difference.Color = result.IsRecord ? Palette.Rise : Palette.Quiet;
        rays.SetActive(result.IsRecord);
        if (result.IsRecord)
            confetti.Play();
    }

    private void ShowFacts(MiniGameInfo info, MiniGameResult result, ResultTexts texts)
    {
        List<(string Name, string Value)> all = [.. texts.Facts];
        if (result.IsRecord && info.RecordBonus > 0)
            all.Add((Texts.Get("GameRecordBonus"), $"+{NumberText.Full(info.RecordBonus)}"));
        if (info.ShowsBest)
            all.Add(GameFact.BestOf(info));
        facts.SetActive(all.Count > 0);
        fact.ShowEach(all, factViews, facts, (view, told) => view.Show(told.Name, told.Value));
    }
}
