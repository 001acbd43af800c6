using Engine;

namespace Game;

/// <summary>Something that the player has to read and answer. A button without an action only closes it.</summary>
public sealed record Notice(string Title, string Text)
{
    public NoticeButton Ok { get; init; } = new(Texts.Get("Done"));
    public NoticeButton? Cancel { get; init; }

    /// <summary>Lies above everything else.</summary>
    public bool IsUppermost { get; init; }
}

public sealed record NoticeButton(string Text, Action? Click = null);

/// <summary>What the server client has to say. Whoever draws popups, toasts and the progress bar listens here.</summary>
public sealed class Notices
{
    public static Notices Ins => App.Current.Shared<Notices>();

    public Signal<Notice> Popups { get; } = new();
    public Signal<string> Toasts { get; } = new();

    /// <summary>Whether the player is to see that the server is being waited for.</summary>
    public Signal<bool> Waiting { get; } = new();

    public static void Popup(string title, string text, Action? ok = null) => Show(new Notice(title, text) { Ok = new(Texts.Get(ok == null ? "Done" : "YesButton"), ok) });

    public static void Show(Notice notice) => Ins.Popups.Raise(notice);

    public static void Toast(string text) => Ins.Toasts.Raise(text);

    public static void Wait(bool on) => Ins.Waiting.Raise(on);
}
