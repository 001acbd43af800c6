namespace Engine;

/// <summary>Plays a cutscene in its box: a template that lasts as long as its longest motion.</summary>
public sealed class Film : BoxVisual
{
    private readonly List<Motion> motions = [];
    private SceneObject? instance;
    private float length;
    private float played;
    private bool isPlaying;

    public Film() => TakesTouch = true;

    public Template? Scene { get; set; }
    public bool IsPrepared => instance.IsAlive();
    public Signal Ended { get; } = new();

    /// <summary>Raised when there is no scene, or when the film is disabled while playing.</summary>
    public Signal Failed { get; } = new();

    /// <summary>Creates the scene at its start without showing it.</summary>
    public Task Prepare(CancellationToken ct)
    {
        if (ct.IsCancellationRequested)
            return Task.FromCanceled(ct);
        Stop();
        if (Scene == null)
        {
            Failed.Raise();
            return Task.CompletedTask;
        }
        instance = Scene.Create(Object, active: false);
        instance.InChildren(motions);
        length = 0;
        foreach (var motion in motions)
            length = Math.Max(length, motion.Length);
        return Task.CompletedTask;
    }

    /// <summary>Starts, or resumes after a pause.</summary>
    public void Play()
    {
        if (isPlaying)
            return;
        if (!IsPrepared)
            Prepare(CancellationToken.None);
        if (!IsPrepared)
            return;
        isPlaying = true;
        if (instance!.ActiveSelf)
            foreach (var motion in motions)
                motion.Play();
        else
            instance.SetActive(true);
    }

    public void Pause()
    {
        if (!isPlaying)
            return;
        isPlaying = false;
        foreach (var motion in motions)
            motion.Stop();
    }

    public void Stop()
    {
        isPlaying = false;
        played = 0;
        motions.Clear();
        instance?.Destroy();
        instance = null;
    }

    public override void OnUpdate()
    {
        if (!isPlaying)
            return;
        played += Time.Step(Clock.Real);
        if (played < length)
            return;
        isPlaying = false;
        Ended.Raise();
    }

    public override void OnDisable()
    {
        var broken = isPlaying;
        Stop();
        if (broken)
            Failed.Raise();
        base.OnDisable();
    }

    /// <summary>Draws nothing itself: the scene's objects do.</summary>
    protected internal override void Draw(Painter painter) { }
}
