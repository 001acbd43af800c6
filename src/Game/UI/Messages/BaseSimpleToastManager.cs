using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows short, non-blocking messages. A new toast pushes the others up; the fifth replaces the oldest.
/// </summary>
public sealed class BaseSimpleToastManager : Singleton<BaseSimpleToastManager>, ISingletonPrefab
{
    public const float DefaultSeconds = 1.8f;
    private const float GainsSeconds = 2.5f;
    private const int GainsPerToast = 4;
    private const float Spacing = 45;
    private const float StepSeconds = 0.2f;

    // The column's offset from the centre. Over windows it moves up, away from the button just pressed.
    private const float BattleHeight = -32;
    private const float BelowSignHeight = -122;
    private const float PopupHeight = 192;
    private const float ModalPanelHeight = 270;
    private const float BesidePicture = -430;
    private static readonly Vector2 BesideSpeaker = new(260, PopupHeight);
    private const float EdgeMargin = 10;

    // A fourth toast over a popup would hide its title.
    private const int MostOverPopup = 3;

    [Wired]
    private Box column = null!;

    [Wired]
    private BaseSimpleToast[] toast = null!;
    private List<BaseSimpleToast> oldestFirst = null!;
    private double signShownUntil;
    private readonly List<Reward> gains = [];
    private readonly List<TitleRibbon> titles = [];
    private Running showingGains;

    /// <summary>Whether new toasts leave the middle of the screen to a picture that is shown there.</summary>
    public bool IsBesidePicture { get; set; }

    /// <summary>Whether new toasts leave the left of the screen to somebody who speaks there.</summary>
    public bool IsBesideSpeaker { get; set; }

    public bool IsShowing => Array.Exists(toast, static shown => shown.Object.ActiveSelf);

    /// <summary>Whether a message in the middle of the screen would lie over what the player reads.</summary>
    private bool IsMiddleTaken => IsBesidePicture || IsBesideSpeaker || IsWindowOpen;

    private static bool IsWindowOpen => UIManager.IsFieldCovered || UI_Controller.HasMessage;

    /// <summary>Whether a message would run out before anybody sees it.</summary>
    private static bool IsHidden => !App.Current.IsVisible || UIManager.IsSavingPower || PopupManager.IsQuiet;

    private Vector2 ColumnPlace =>
        IsBesidePicture ? new(Math.Max(BesidePicture, LeftmostPlace), BattleHeight)
        : IsBesideSpeaker ? BesideSpeaker
        : PopupManager.IsAnyOpen || UI_Controller.HasMessage ? new(0, HeightOverPopup)
        : ModalPanel.IsAnyOpen ? new(0, ModalPanelHeight)
        : Time.RealNow < signShownUntil ? new(0, BelowSignHeight)
        : new(0, BattleHeight);

    /// <summary>Where the widest message still lies within the window.</summary>
    private float LeftmostPlace
    {
        get
        {
            var widest = 0f;
            foreach (var shown in toast)
                if (shown.Object.ActiveSelf)
                    widest = Math.Max(widest, shown.Width);
            return EdgeMargin + (widest - column.Rect.Width) / 2;
        }
    }

    /// <summary>Beneath the title of a large window, and above that of a smaller one, which may lie over it.</summary>
    private float HeightOverPopup
    {
        get
        {
            titles.Clear();
            PopupManager.Instance.GetCurrentPopup()?.InChildren(titles, activeOnly: true);
            if (titles is not [.., var front])
                return PopupHeight;
            var (title, height) = (front.Object.Get<Box>()!.In(column), column.Rect.Height);
            return column.Place.Y + title.Center.Y < PopupHeight + height
                ? Math.Max(PopupHeight, column.Place.Y + title.Top + height / 2)
                : PopupHeight;
        }
    }

    public override void OnWake()
    {
        base.OnWake();
        oldestFirst = [.. toast];
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsShowing || !IsMiddleTaken)
            return;
        column.Place = ColumnPlace; // makes way for what has opened since
        foreach (var shown in toast)
            if (shown.Topic != ToastTopic.Any && IsWindowOpen)
                shown.Hide();
    }

    /// <summary>Whether this text is in sight, and not about to go.</summary>
    public bool IsTelling(string text) =>
        Array.Exists(toast, shown => shown.Object.ActiveSelf && !shown.IsDying && shown.Text == text);

    /// <param name="localize">Whether the text is a term.</param>
    public void SetToast(string descText, float time = DefaultSeconds, bool localize = true) =>
        Show(localize ? Texts.Get(descText) : descText, time);

    /// <summary>Shows a term formatted with numbers.</summary>
    public void SetToast(string term, int num1, int? num2 = null, float time = DefaultSeconds) =>
        Show(Texts.Format(term, num1, num2), time);

    /// <summary>
    /// For what happens by itself and must not be missed: the term waits while the window is minimised, power is saved or a
    /// mini-game runs.
    /// </summary>
    /// <returns>To be stopped when it is no longer true.</returns>
    public Running SetToastWhenSeen(string term, float time = DefaultSeconds) =>
        Run(async ct =>
        {
            while (IsHidden)
                await Frames.Next(ct);
            SetToast(term, time);
        });

    /// <summary>Shows a term that is of use only in the fight: it ends when a window opens.</summary>
    public void SetFightToast(string term, float time) => Show(Texts.Get(term), time, ToastTopic.Fight);

    /// <summary>Names what was gained. While a window, a picture or a speaker is shown it is added up, and named after that.</summary>
    public void ShowGains(params IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards)
        {
            var known = gains.FindIndex(gain => (gain.Type, gain.Index) == (reward.Type, reward.Index));
            if (known < 0)
                gains.Add(reward);
            else
                gains[known] = reward with { Amount = gains[known].Amount + reward.Amount };
        }
        if (!showingGains.IsRunning)
            showingGains = Run(ShowGains);
    }

    /// <summary>Keeps the column below a sign that hangs in the middle of the screen for that long.</summary>
    public void StayBelowSign(float seconds)
    {
        signShownUntil = Time.RealNow + seconds;
        column.Place = ColumnPlace;
    }

    /// <summary>Ends all but what names gains: that has perhaps waited for a speaker, and been shown only now.</summary>
    public void ClearForNextFight()
    {
        foreach (var shown in toast)
            if (shown.Topic != ToastTopic.Gains)
                shown.Hide();
    }

    private async Task ShowGains(CancellationToken ct)
    {
        await Frames.Next(ct); // a claimed quest may open a talk or a picture
        await Frames.Until(() => !IsMiddleTaken && !IsHidden, ct);
        foreach (var few in gains.Chunk(GainsPerToast))
            Show(Phrases.List(few.Select(ItemTexts.Gain)), GainsSeconds, ToastTopic.Gains);
        gains.Clear();
    }

    private void Show(string text, float seconds, ToastTopic topic = ToastTopic.Any)
    {
        if (PopupManager.IsQuiet)
            return;
        var living = oldestFirst.FindAll(t => t.Object.ActiveSelf && !t.IsDying);
        var isFull = living.Count >= (PopupManager.IsAnyOpen ? MostOverPopup : toast.Length);
        var next = isFull ? null : oldestFirst.Find(t => !t.Object.ActiveSelf);
        next ??= living.FirstOrDefault() ?? oldestFirst[0];
        oldestFirst.Remove(next);
        foreach (var older in living)
            if (older != next)
                older.StepUp(Spacing, StepSeconds);
        oldestFirst.Add(next);
        next.Show(text, seconds, topic);
        column.Place = ColumnPlace;
    }
}
