using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Autoplay;

/// <summary>What the player sees on the screen. It only reads.</summary>
internal static class Sight
{
    /// <summary>The control under the guide's finger.</summary>
    public static Box? Arrow => Steps.GuidedControl;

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
        Controls()
            .Where(control => path.EndsWith(control.Object.Name, StringComparison.Ordinal))
            .Where(control => control.Object.ToString().EndsWith($"/{path}", StringComparison.Ordinal))
            .Select(control => control.Object.Get<Box>())
            .OfType<Box>()
            .Distinct();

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

    public static SceneObject? FrontAt(Vector2 point)
    {
        List<Visual> hits = [];
        Interface.HitAll(point, hits);
        return hits.FirstOrDefault()?.Object;
    }

    /// <summary>Everything shown that takes a click, covered or not.</summary>
    public static IEnumerable<Component> Controls() => All<IClick>().OfType<Component>();

    private static Box? Reachable(Func<Component, bool> isWanted) =>
        Controls().Where(isWanted).Select(control => control.Object.Get<Box>()).OfType<Box>().FirstOrDefault(IsInReach);
}
