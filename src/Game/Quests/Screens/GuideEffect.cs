using Engine;

namespace Game.Screens;

/// <summary>The view of some staged effects. It is up while one of them is marked, and takes every click.</summary>
public abstract class GuideEffect : Component
{
    [Wired]
    private SceneObject stage = null!;
    private GuideMark? shown;
    private Running playing;

    protected abstract IEnumerable<GuideMark> Marks { get; }

    public override void OnWake()
    {
        base.OnWake();
        foreach (var mark in Marks)
            GlobalEventModule.AddEvent(mark, () => Follow(mark), this);
    }

    protected abstract void Show(GuideMark mark);

    /// <summary>Runs an animation until the next one begins or the effect ends.</summary>
    protected void Play(Func<CancellationToken, Task> animation)
    {
        playing.Stop();
        playing = Run(animation);
    }

    protected void Finish()
    {
        if (shown is { } mark)
            QuestSteps.Finish(mark);
    }

    private void Follow(GuideMark mark)
    {
        var isOn = Guide.IsMarked(mark);
        if (!isOn && mark != shown)
            return;
        playing.Stop();
        shown = isOn ? mark : null;
        stage.SetActive(isOn);
        BaseSimpleToastManager.Instance.IsBesidePicture = isOn;
        if (isOn)
            Show(mark);
    }
}
