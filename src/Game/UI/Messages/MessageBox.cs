using Engine;

namespace Game;

/// <summary>The text and callback of a message box button.</summary>
public sealed record Answer(string Text, Action? Then = null);

/// <summary>
/// A modal message above all popups; a newer one covers older ones. Enter presses the gold button, never a red one;
/// Escape presses "No" or the only button.
/// </summary>
public abstract class MessageBox<TBox> : Component
    where TBox : MessageBox<TBox>
{
    private const float PageLineHeight = 1.3f;

    [Wired("words")]
    private Label title = null!;

    [Wired]
    private Label message = null!,
        error = null!;

    [Wired]
    private Row answers = null!;
    private Answer? onOk;
    private Answer? onMid;
    private Answer? onCancel;
    private bool isAnswered;

    /// <summary>Exposed so that callers can change a button's text or colour.</summary>
    [Wired]
    public PushButton Ok { get; private set; } = null!;

    [Wired]
    public PushButton Mid { get; private set; } = null!;

    [Wired]
    public PushButton Cancel { get; private set; } = null!;

    public static TBox? MakePopUp_OK(string title, string message, Action? ok = null) =>
        MakePopUp_OK(title, message, Texts.Get("Done"), ok);

    public static TBox? MakePopUp_OK(string title, string message, string okText, Action? ok = null) =>
        Make(title, message, new(okText, ok));

    /// <summary>Asks "Yes" or "No".</summary>
    public static TBox? MakePopUp_OK_CANCEL(string title, string message, Action? ok = null, Action? cancel = null) =>
        MakePopUp_OK_CANCEL(title, message, Texts.Get("YesButton"), ok, Texts.Get("NoButton"), cancel);

    public static TBox? MakePopUp_OK_CANCEL(
        string title,
        string message,
        string okText,
        Action? ok,
        string cancelText,
        Action? cancel = null
    ) => Make(title, message, new(okText, ok), cancel: new(cancelText, cancel));

    /// <summary>Asks before the player pays with what nobody may lose by accident.</summary>
    public static void AskToPay(string title, string message, Action pay) =>
        MakePopUp_OK_CANCEL(title, message, pay)?.Ok.Object.Get<Button>()?.IgnoresStrayTaps = true;

    public static TBox? MakePopUp_OK_MID_CANCEL(
        string title,
        string message,
        Action? ok,
        Action? middle = null,
        Action? cancel = null
    ) =>
        MakePopUp_OK_MID_CANCEL(
            title,
            message,
            Texts.Get("YesButton"),
            ok,
            Texts.Get("POPUP_MID"),
            middle,
            Texts.Get("NoButton"),
            cancel
        );

    public static TBox? MakePopUp_OK_MID_CANCEL(
        string title,
        string message,
        string okText,
        Action? ok,
        string middleText,
        Action? middle,
        string cancelText,
        Action? cancel = null
    ) => Make(title, message, new(okText, ok), new(middleText, middle), new(cancelText, cancel));

    /// <summary>Sets all content, also on an open box. A null answer hides its button.</summary>
    /// <param name="error">An optional line about what went wrong.</param>
    public void Show(
        string title,
        string message,
        Answer ok,
        Answer? mid = null,
        Answer? cancel = null,
        string? error = null
    )
    {
        this.title.Text = title;
        this.message.Text = message;
        this.error.Show(error ?? "");
        Fill(Ok, onOk = ok);
        Fill(Mid, onMid = mid);
        Fill(Cancel, onCancel = cancel);
        answers.Spacing = mid == null ? 34 : 16;
        Ok.Object.Get<Button>()!.Keys = mid == null && cancel == null ? [Key.Enter, Key.Escape] : [Key.Enter];
    }

    /// <summary>For an answer that destroys something: its button is red, and a stray Enter does not press it.</summary>
    public void WarnOfLoss()
    {
        Ok.Kind = ButtonKind.Red;
        Ok.Object.Get<Button>()!.Keys = [];
    }

    /// <summary>Questions are centred; a page of text reads better from the left, in closer lines.</summary>
    public void LayOutAsPage() => (message.Align, message.LineHeight) = (Align.Left, PageLineHeight);

    public void CLICK_OK() => Choose(onOk);

    public void CLICK_MID() => Choose(onMid);

    public void CLICK_CANCEL() => Choose(onCancel);

    /// <summary>Closes the box and then calls the chosen callback.</summary>
    protected abstract void Close(Action then);

    private static TBox? Make(string title, string message, Answer ok, Answer? mid = null, Answer? cancel = null)
    {
        var box = Templates.Find(typeof(TBox).Name)?.Create<TBox>(UI_Controller.Ins.UI_ROOT);
        box?.Show(title, message, ok, mid, cancel);
        Interface.Selected = null; // keys answer the box, not a field beneath it
        return box;
    }

    private static void Fill(PushButton button, Answer? answer)
    {
        button.Words.Text = answer?.Text ?? "";
        button.Object.SetActive(answer != null);
    }

    private void Choose(Answer? answer)
    {
        if (isAnswered)
            return;
        isAnswered = true;
        Close(() => Guard.Run(answer?.Then, this));
    }
}
