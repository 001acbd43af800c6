using Engine;

namespace Game.Screens;

/// <summary>The view of some staged effects. It is up while one of them is shown, and takes every click.</summary>
public abstract class GuideEffect : Component
{
    [Wired]
    private SceneObject stage = null!;
    private StagedEffect? shown;
    private Running playing;

    protected abstract IEnumerable<StagedEffect> Effects { get; }

    public override void OnWake()
    {
        base.OnWake();
        foreach (var effect in Effects)
            GlobalEventModule.AddEvent(effect, () => Follow(effect), this);
    }

    protected abstract void Show(StagedEffect effect);

    /// <summary>Runs an animation until the next one begins or the effect ends.</summary>
    protected void Play(Func<CancellationToken, Task> animation)
    {
        playing.Stop();
        playing = Run(animation);
    }

    protected void Finish()
    {
        if (shown is { } effect)
            QuestSteps.Finish(effect);
    }

    private void Follow(StagedEffect effect)
    {
        var isOn = Guide.HasEffect(effect);
        if (!isOn && effect != shown)
            return;
        playing.Stop();
        shown = isOn ? effect : null;
        stage.SetActive(isOn);
        if (!isOn)
            return;
        BaseSimpleToastManager.Instance.ClearAllToasts(); // they would lie over its picture
        Show(effect);
    }
}
