/*
 * Listens to the mail controller from its start on, and answers each arrival with a sound and a
 * short show of an envelope with confetti. The envelope's active state doubles as the mark that a
 * show is running.
 */
using Engine;

namespace Game.Screens;

/// <summary>An envelope that pops up over the battle when new mail has come.</summary>
public sealed class MailArrival : Component
{
    private const float MoveSeconds = 0.3f;
    private const float StaySeconds = 2;

    [Wired]
    private SceneObject envelope = null!;

    [Wired]
    private Particles confetti = null!;

    public override void OnStart()
    {
        base.OnStart();
        MailController.Instance.Arrived.Add(Play, this);
    }

    /// <summary>
    /// Mail that comes during a show, about 0.3 + 2 + 0.3 = 2.6 seconds, gets the sound only, so
    /// that two shows don't scale the same envelope.
    /// </summary>
    private void Play()
    {
        SoundManager.Instance.Play("SFX/Mail", Define.Sound.Effect);
        if (!envelope.ActiveSelf)
            Run(Show);
    }

    private async Task Show(CancellationToken ct)
    {
        envelope.SetActive(true);
        confetti.Play();
        await envelope.ScaleTo(1, MoveSeconds, new TweenOptions(Ease.OutBack), 0).Finished(ct);
        await Frames.Delay(Clock.Real, StaySeconds, ct);
        await envelope.ScaleTo(0, MoveSeconds, new TweenOptions(Ease.InBack)).Finished(ct);
        envelope.SetActive(false);
    }
}
