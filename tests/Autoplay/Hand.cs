using System.Numerics;
using Engine;
using Game;

namespace Autoplay;

/// <summary>The player's only way to act: the pointer and the keys, at a person's pace.</summary>
internal sealed class Hand(Computer computer)
{
    public const double ThinkingSeconds = 3;
    public const double QuickSeconds = 0.7;

    private const int Remembered = 30;
    private const int DeepestStack = 6;
    private const float WheelStep = 90;

    /// <summary>A spot of the sky, where no control lies.</summary>
    public static readonly Vector2 Nowhere = new(560, 560);

    /// <summary>The title's buttons; of those in reach, the first that has not been pressed yet comes next.</summary>
    private static readonly string[] WayIn =
    [
        "guest",
        "answers/ok",
        "terms",
        "privacy",
        "agree",
        "tapToStart",
        "create",
    ];

    private readonly Queue<string> history = [];

    public TimeSpan Played => computer.Played;

    /// <summary>Opens the game and clicks through its title.</summary>
    /// <param name="follow">Called once in the battle, before the greeting pays for the time away.</param>
    public void StartGame(Action? follow = null)
    {
        computer.Start();
        var deadline = computer.Played + TimeSpan.FromMinutes(2);
        var pending = WayIn.ToList();
        while (Scenes.Name != SceneNames.Battle || QuestManager.Instance.tutorialQuestInfos.Count == 0)
        {
            if (computer.Played > deadline)
                throw new InvalidOperationException("The title does not lead into the battle.");
            computer.Wait(1);
            if (Scenes.Name == SceneNames.Battle && DB_PlayerGameData.Ins.firstCastle.Value != 0)
            {
                follow?.Invoke();
                follow = null;
                CloseFront(); // the guide waits until the greeting of who comes back is read
            }
            if (pending.Find(name => Sight.Button(name) != null) is { } next && TryClick(Sight.Button(next), 1))
                pending.Remove(next);
        }
        follow?.Invoke();
    }

    public void RestartGame()
    {
        Note("restarts the game");
        computer.Dispose();
        StartGame();
        Wait(ThinkingSeconds);
    }

    public void Click(Box control, double thenWait = ThinkingSeconds)
    {
        Note($"clicks {control.Object}");
        computer.Click(Sight.Centre(control));
        computer.Wait(thenWait);
    }

    /// <summary>Clicks the control if there is one and it is on.</summary>
    public bool TryClick(Box? control, double thenWait = ThinkingSeconds)
    {
        if (control == null || Sight.IsOff(control))
            return false;
        Click(control, thenWait);
        return true;
    }

    /// <summary>Keeps a repeating button down until it goes off.</summary>
    public void Hold(Box control, double longestSeconds)
    {
        Note($"holds {control.Object}");
        var (at, deadline) = (Sight.Centre(control), computer.Played + TimeSpan.FromSeconds(longestSeconds));
        computer.Game.Press(at);
        do computer.Wait(QuickSeconds);
        while (computer.Played < deadline && control.Object.Active && !Sight.IsOff(control));
        computer.Game.Lift(at);
        computer.Wait(QuickSeconds);
    }

    /// <summary>Scrolls to a control out of reach; false when something else keeps it there.</summary>
    public bool Reach(Box control)
    {
        if (!Sight.IsInReach(control))
            ScrollTo(control);
        return Sight.IsInReach(control);
    }

    // Turns the wheel until the control is in the middle of its list, if it is in one.
    private void ScrollTo(Box control)
    {
        if (control.Object.Parent?.InParents<Scroll>() is not { } scroll)
            return;
        var offset = control.In(scroll.View).Center - scroll.View.Rect.Center;
        computer.Game.Wheel(Sight.Centre(scroll.View), (scroll.Vertical ? offset.Y : -offset.X) / WheelStep);
        computer.Wait(QuickSeconds);
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        computer.Game.Drag(from, to, seconds: 1);
        computer.Wait(QuickSeconds);
    }

    public void ClickAnywhere(double thenWait = ThinkingSeconds)
    {
        Note($"clicks on {Sight.FrontAt(Nowhere)?.ToString() ?? "the field"}");
        computer.Click(Nowhere);
        computer.Wait(thenWait);
    }

    /// <summary>Closes the front window, band or menu; false when the field is in sight already.</summary>
    public bool CloseFront()
    {
        if (TryClick(Sight.WayOut, 2 * QuickSeconds))
            return true;
        if (Sight.FrontAt(Nowhere) == null)
            return false;
        ClickAnywhere(2 * QuickSeconds);
        return true;
    }

    public void CloseAll()
    {
        for (var closed = 0; closed < DeepestStack && !Guide.IsBusy && CloseFront(); closed++) { }
    }

    public void Type(string text)
    {
        Note($"types {text}");
        computer.Type(text);
        computer.Wait(ThinkingSeconds);
    }

    /// <summary>Lets the fight go on, and ends the power saving that may have begun meanwhile.</summary>
    public void Wait(double seconds)
    {
        computer.Wait(seconds);
        if (!Game.Screens.EnergySaveController.Instance.IsSaving)
            return;
        computer.Press(Key.Escape);
        computer.Wait(QuickSeconds);
    }

    /// <summary>Reports the fault after what led to it, and leaves a picture of the screen.</summary>
    public void Report(string fault, string picture, TextWriter report)
    {
        report.WriteLine(string.Join(Environment.NewLine, history));
        report.WriteLine($"{fault} See {picture}");
        computer.SavePicture(picture);
    }

    public void Note(string deed)
    {
        history.Enqueue($"{computer.Played:h\\:mm\\:ss} {deed}");
        if (history.Count > Remembered)
            history.Dequeue();
    }
}
