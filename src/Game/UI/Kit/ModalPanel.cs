using Engine;

namespace Game;

/// <summary>A window on a dark sheet outside the popup stack. Its controls work only while it stands still.</summary>
public sealed class ModalPanel : Component
{
    private const float DimSeconds = 0.3f;
    private const float DimAlpha = 0.85f;

    /// <summary>Not 0, at which a list in the window could be neither measured nor scrolled.</summary>
    private const float OpeningScale = 0.05f;

    [Wired]
    private Panel sheet = null!;

    [Wired]
    private Group window = null!;

    [Wired]
    private float scaleSeconds = 0.2f;

    private Tween motion;
    private int openings;

    /// <summary>The player has closed it, and not the popup around it.</summary>
    public Signal Closed { get; } = new();

    public static bool IsAnyOpen => Scenes.Find<ModalPanel>(activeOnly: true) != null;

    /// <summary>Hides all windows in a part of the scene at once.</summary>
    public static void HideAll(SceneObject root)
    {
        List<ModalPanel> panels = [];
        root.InChildren(panels);
        panels.ForEach(panel => panel.Object.SetActive(false));
    }

    public void Open()
    {
        openings++;
        Object.SetActive(true);
        sheet.TakesTouch = true;
        window.BlocksTouch = false;
        motion.Cancel();
        var grow = new TweenOptions(Ease.OutBack, Done: () => window.BlocksTouch = true);
        motion = Tween.Together(
            null,
            sheet.FadeTo(DimAlpha, DimSeconds, default, 0),
            window.Object.ScaleTo(1, scaleSeconds, grow, OpeningScale)
        );
    }

    public void Close()
    {
        sheet.TakesTouch = window.BlocksTouch = false;
        motion.Cancel();
        motion = Tween.Together(
            () => Object.SetActive(false),
            sheet.FadeTo(0, DimSeconds),
            window.Object.ScaleTo(0, scaleSeconds, new TweenOptions(Ease.InBack))
        );
        Closed.Raise();
    }

    /// <summary>For a late answer: closes the window unless the player has opened it anew meanwhile.</summary>
    public Action CloseAfterAnswer()
    {
        var asking = openings;
        return () =>
        {
            if (openings == asking)
                Close();
        };
    }
}
