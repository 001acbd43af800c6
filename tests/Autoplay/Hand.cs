using System.Numerics;
using Engine;
using Game;
using Game.Boot;

namespace Autoplay;

/// <summary>The player's only way to act: the pointer and the keys, at a person's pace.</summary>
internal sealed class Hand(Computer computer)
{
    public const double ThinkingSeconds = 3;
    public const double QuickSeconds = 0.7;

    private const int Remembered = 30;
    private const int DeepestStack = 6;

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

    public IEnumerable<string> History => history;

    /// <summary>Opens the game and clicks through its title.</summary>
    public void StartGame()
    {
        computer.Start();
        var deadline = computer.Played + TimeSpan.FromMinutes(2);
        var pending = WayIn.ToList();
        while (Scenes.Name != GameStart.BattleScene || !QuestManager.Instance.IsRunning)
        {
            if (computer.Played > deadline)
                throw new InvalidOperationException("The title does not lead into the battle.");
            computer.Wait(1);
            if (pending.Find(name => Sight.Button(name) != null) is { } next && TryClick(Sight.Button(next), 1))
                pending.Remove(next);
        }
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

    public void Note(string deed)
    {
        history.Enqueue($"{computer.Played:h\\:mm\\:ss} {deed}");
        if (history.Count > Remembered)
            history.Dequeue();
    }
}
