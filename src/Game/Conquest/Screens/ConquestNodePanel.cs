/*
 * Shows the chosen node's details in a sheet that grows in and shrinks away, and starts its
 * battle. Open remembers the node and marks it on the chart, Refresh fills the sheet from its
 * data, and the closing methods clear both through Deselect. A single motion field holds the
 * running animation, which is cancelled before another begins.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Tells what a node holds, and starts the fight for it. The chart cannot be moved while it is open.</summary>
public sealed class ConquestNodePanel : Component
{
    private const float Seconds = 0.2f;

    [Wired]
    private Group backdrop = null!;

    [Wired]
    private Label stageName = null!,
        siteName = null!,
        stageToClear = null!;

    [Wired]
    private SceneObject tooStrong = null!;

    [Wired]
    private ConquestMarker marker = null!;

    [Wired]
    private ConquestRewards rewards = null!;
    /// <summary>
    /// Null while closed, and already during the closing animation. Refresh, Close and GoToConquest
    /// do nothing then.
    /// </summary>
    private ConquestNode? node;
    private Tween motion;

    [Wired]
    public Box Sheet { get; private set; } = null!;

    [Wired]
    public PushButton ChallengeButton { get; private set; } = null!;

    public Signal Closed { get; } = new();

    public void Open(ConquestNode chosen)
    {
        node = chosen;
        chosen.IsSelected = true;
        Object.SetActive(true);
        Refresh();
        // The panel may be reopened while it still shrinks; that animation would end by switching
        // the object off.
        motion.Cancel();
        motion = Tween.Together(
            null,
            backdrop.FadeTo(1, Seconds, from: 0),
            Sheet.Object.ScaleTo(1, Seconds, new TweenOptions(Ease.OutBack), 0.5f)
        );
    }

    public void Refresh()
    {
        if (node is not { Data: var data })
            return;
        stageName.Text = data.Label;
        siteName.Text = data.Name;
        tooStrong.SetActive(data.IsTooStrong);
        stageToClear.Text = Stages.Title(data.StageToClear, "ConquestTooStrong");
        marker.Show(data.Site, data.IsCleared);
        rewards.Show(data);
        ChallengeButton.Words.Text = Texts.Get(data.IsCleared ? "Conquested" : "Attck");
        // A cleared node pays nothing more, so its button gives the reason instead of a fight;
        // null stands for no objection.
        ChallengeButton.RefuseBecause(data.IsCleared ? Texts.Get("Conquested") : null);
    }

    public void Close()
    {
        if (node == null)
            return;
        // The node is let go before the animation, so a second Close during it returns early and
        // Closed is raised once.
        Deselect();
        motion = Tween.Together(
            () => Object.SetActive(false),
            backdrop.FadeTo(0, Seconds),
            Sheet.Object.ScaleTo(0, Seconds, new TweenOptions(Ease.InBack))
        );
        Closed.Raise();
    }

    /// <summary>A click beside the sheet also presses what it meets there, such as another node.</summary>
    public void CloseFromOutside()
    {
        Input.IgnoreSecondPress(); // that of a double click would close the other node, or open this one again
        // Both answers are needed before Close, which clears the node and would make the
        // comparison fail. The panel's own node is not clicked on, as that would open the sheet
        // again; another node's button is, so one click moves from node to node.
        var control = Interface.ControlBehind(Object);
        var isOwnNode = control == node?.Button.Object;
        Close();
        if (control != null && !isOwnNode)
            Interface.Click(control);
    }

    /// <summary>
    /// Skips the animation and, unlike Close, does not raise Closed, so listeners hear nothing of
    /// it.
    /// </summary>
    public void CloseAtOnce()
    {
        Deselect();
        Object.SetActive(false);
    }

    public void GoToConquest()
    {
        if (node is not { Data: var data })
            return;
        GuideMaskController.Instance.Hide();
        ConquestBattle.Start(data);
    }

    private void Deselect()
    {
        // Also stops an opening animation that is still running, so that it does not work against
        // the closing one.
        motion.Cancel();
        node?.IsSelected = false;
        node = null;
    }
}
