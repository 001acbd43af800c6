using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Autoplay;

/// <summary>What the player sees on the screen. It only reads.</summary>
internal static class Sight
{
    /// <summary>The control under the guide's finger, unless something covers it or it was scrolled away.</summary>
    public static Box? Arrow => Steps.GuidedControl is { } control && IsInReach(control) ? control : null;

    /// <summary>The button that closes whatever is in front.</summary>
    public static Box? WayOut => Reachable(control => control is Button button && button.Keys.Contains(Key.Escape));

    /// <summary>The fight runs, nothing lies over it, and its screen takes clicks.</summary>
    public static bool IsBattleFree =>
        !PopupManager.IsAnyOpen
        && Time.Delta > 0
        && FrontAt(Hand.Nowhere) == null
        && Reachable(control => IsOnBattleScreen(control.Object)) != null;

    public static Box? ChallengeButton => Button("challengeModeButton") ?? Button("chapterBossTryButton");

    /// <summary>A button that a click would reach, by the end of its path.</summary>
    public static Box? Button(string path) => Buttons(path).FirstOrDefault(IsInReach);

    /// <summary>The shown buttons whose paths end so, covered or not.</summary>
    public static IEnumerable<Box> Buttons(string path) =>
        Boxes(control =>
                path.EndsWith(control.Object.Name, StringComparison.Ordinal)
                && control.Object.ToString().EndsWith($"/{path}", StringComparison.Ordinal)
            )
            .Distinct();

    /// <summary>What a click would only select: the tabs and cells in reach.</summary>
    public static Box[] Choices =>
        [
            .. Boxes(control => control.Object.Get<UITab>() != null || control.Object.Get<ItemCell>() != null)
                .Distinct()
                .Where(IsInReach),
        ];

    public static List<T> All<T>()
        where T : class
    {
        List<T> shown = [];
        Scenes.FindAll(shown, activeOnly: true);
        return shown;
    }

    public static bool HasBadge(SceneObject control) =>
        control.Find("badge") is { Active: true } || control.Find("Badge") is { Active: true };

    public static Box? Button(GuideTarget target) =>
        GuideAnchor.Find(target) is { } control && IsInReach(control) ? control : null;

    public static bool IsOnBattleScreen(SceneObject part) => part.IsUnder(Scenes.Object("hud")!);

    public static bool IsOff(Box control) =>
        control.Object.Get<Button>() is { State: ButtonState.Off }
        || control.Object.Get<PushButton>() is { IsOff: true };

    public static Vector2 Centre(Box control) => control.ScreenCentre();

    public static bool IsInReach(Box control) =>
        FrontAt(Centre(control)) is { } front && (front == control.Object || front.IsUnder(control.Object));

    /// <summary>Null on the free field and outside the window, where the folded quest panel has its centre.</summary>
    public static SceneObject? FrontAt(Vector2 point)
    {
        List<Visual> hits = [];
        if (point == Vector2.Clamp(point, Vector2.Zero, App.Current.Device.Size - Vector2.One))
            Interface.HitAll(point, hits);
        return hits.FirstOrDefault()?.Object;
    }

    /// <summary>What a click there would press; null where it would press nothing.</summary>
    public static SceneObject? ControlAt(Vector2 point) => (FrontAt(point)?.InParents<IClick>() as Component)?.Object;

    /// <summary>The boxes of what is shown and takes a click, covered or not.</summary>
    public static IEnumerable<Box> Boxes(Func<Component, bool> isWanted) =>
        All<IClick>().OfType<Component>().Where(isWanted).Select(control => control.Object.Get<Box>()).OfType<Box>();

    private static Box? Reachable(Func<Component, bool> isWanted) => Boxes(isWanted).FirstOrDefault(IsInReach);
}
