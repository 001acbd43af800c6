using System.Numerics;
using Engine;

namespace Game.Tests;

/// <summary>What a player does on any screen, for tests and gallery samples alike.</summary>
internal static class Steps
{
    private const float RestSeconds = 0.5f;

    /// <summary>The control that the guide points at: the opening of its mask, or else what is under its arrow.</summary>
    public static Box? GuidedControl =>
        GuideMaskController.Instance is { IsShowing: true } mask ? mask.CurrentTarget : GuidePing.Instance.ShownAt;

    /// <summary>The messages that wait for an answer, the newest last.</summary>
    public static string[] Messages()
    {
        List<UI_PopUp> boxes = [];
        Scenes.FindAll(boxes, activeOnly: true);
        return [.. boxes.Select(box => box.Object.Find("message")!.Get<Label>()!.Text)];
    }

    /// <summary>The short messages that are in sight.</summary>
    public static string[] Toasts()
    {
        List<BaseSimpleToast> toasts = [];
        Scenes.FindAll(toasts, activeOnly: true);
        return [.. toasts.Select(toast => toast.Object.InChildren<Label>()!.Text)];
    }

    /// <summary>Opens a popup as the game does, and waits until it stands.</summary>
    public static void Open(this TestGame game, PopupArgs popup)
    {
        PopupManager.Instance.ShowPopup(popup);
        if (game.OutsideWorkTimeout == TimeSpan.Zero) // no frame waits for its templates
            SpinWait.SpinUntil(IsOpen, TimeSpan.FromMinutes(2));
        game.Seconds(RestSeconds);

        bool IsOpen()
        {
            game.Frames(step: 0);
            return PopupManager.Instance.IsOpen(popup.Popup);
        }
    }

    /// <summary>Taps the controls in turn, and lets what each opens come to rest.</summary>
    public static void TapEach(this TestGame game, params string[] paths)
    {
        foreach (var path in paths)
        {
            game.Tap(path);
            game.Seconds(RestSeconds);
        }
    }

    /// <summary>Waits until the guide points at something, and taps it.</summary>
    public static Box TapGuidedControl(this TestGame game)
    {
        game.Until(() => GuidedControl != null);
        var control = GuidedControl!;
        game.Tap(control);
        return control;
    }

    /// <summary>
    /// Finds a part that several screens have: each name of the path is looked for anywhere beneath the one before.
    /// </summary>
    public static T Find<T>(this TestGame game, string path)
        where T : Component =>
        path.Split('/') is [var screen, .. { Length: > 0 } inside]
            ? inside.Aggregate(game.Get<Box>(screen).Object, (within, name) => within.Find(name)!).Get<T>()!
            : game.Get<T>(path);

    /// <summary>Where to press in order to hold this control.</summary>
    public static Vector2 ScreenCentre(this Box box) => box.Object.Space!.ToScreen(box.Object.ToWorld(box.Rect.Center));
}
