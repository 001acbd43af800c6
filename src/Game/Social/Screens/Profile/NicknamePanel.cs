/*
 * Takes a new nickname and hands it to Nickname once it can be paid for and is not refused. Open
 * resets the panel, Clean runs on each change of the text, and Confirm also runs when the field is
 * submitted. The guide's arrow moves along with the typing.
 */
using Engine;

namespace Game.Screens;

/// <summary>Where the player types a new name.</summary>
public sealed class NicknamePanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Field input = null!;

    [Wired]
    private Label rules = null!,
        dayLimit = null!;

    [Wired]
    private PushButton confirm = null!;

    [Wired]
    private Price price = null!;

    public Signal Closed { get; } = new();

    /// <summary>Moves the guide's arrow while its quest asks for a nickname.</summary>
    public static void PointAt(Component control) =>
        Guide.React([new([Tutorial.SetNickName], Done: false, () => Guide.Ping(control))]);

    public override void OnWake()
    {
        base.OnWake();
        input.Changed.Add(Clean, this);
        input.Submitted.Add(_ => Confirm(), this);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // Raised only when the panel alone has closed. If its parent has gone inactive too, there
        // is nothing left to point at.
        if (Object.Parent is { Active: true })
            Closed.Raise();
    }

    public void Open()
    {
        modal.Open();
        // The first nickname is free and is not held back by the daily limit.
        var isUsed = !Nickname.IsInitial && ProfileChange.OfNickname.IsUsedToday;
        input.SetQuietly("");
        input.Activate();
        rules.Text = Texts.Format("NicknameRules", QVGameSetting.Ins.i_nickname_max);
        dayLimit.Text = Texts.Format("OnceNickname", isUsed ? 1 : 0);
        confirm.IsOff = isUsed;
        if (Nickname.IsInitial)
            price.Show(null, Texts.Get("Free"));
        else
            price.Show(ProfileChange.Price);
        PointAt(input);
    }

    /// <summary>
    /// The panel is not closed here but by the callback given to Nickname.Change, so a refused name
    /// can be corrected in place.
    /// </summary>
    public void Confirm()
    {
        input.Deactivate(); // so that Enter reaches the message that may follow
        var name = NicknameCharPolicy.NormalizeForCheck(input.Text);
        var canPay = Nickname.IsInitial || ProfileChange.OfNickname.CanPay;
        // Payment is checked first, so the name is judged only if the change can be paid for.
        if ((canPay ? Nickname.WhyRefused(name) : Texts.Get("NicknameToastMsg")) is { } reason)
            Refusal.Show(reason);
        else
            Nickname.Change(name, accepted: modal.CloseAfterAnswer());
    }

    /// <summary>
    /// Nickname.Typed decides what may stay. The field is rewritten only if something was altered,
    /// because that sends the caret to the end.
    /// </summary>
    private void Clean(string text)
    {
        var kept = Nickname.Typed(text);
        if (kept != text)
        {
            input.SetQuietly(kept);
            input.CaretToEnd();
        }
        PointAt(kept == "" ? input : confirm);
    }
}
