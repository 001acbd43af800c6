namespace Engine;

/// <summary>Plays a scripted scene in its box: a template that lasts as long as the longest of its motions.</summary>
public sealed class Film : BoxVisual
{
    private readonly List<Motion> motions = [];
    private SceneObject? reel;
    private float length,
        played;
    private bool isPlaying;

    public Film() => TakesTouch = true;

    public Template? Scene { get; set; }
    public bool IsPrepared => reel.IsAlive();
    public Signal Ended { get; } = new();

    /// <summary>There is nothing to play, or it was switched off while it played.</summary>
    public Signal Failed { get; } = new();

    /// <summary>Gets the scene ready at its beginning, without showing it.</summary>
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
        reel = Scene.Create(Object, active: false);
        reel.InChildren(motions);
        length = 0;
        foreach (var motion in motions)
            length = Math.Max(length, motion.Length);
        return Task.CompletedTask;
    }

    /// <summary>Starts, or goes on after a pause.</summary>
    public void Play()
    {
        if (isPlaying)
            return;
        if (!IsPrepared)
            Prepare(CancellationToken.None);
        if (!IsPrepared)
            return;
        isPlaying = true;
        if (reel!.ActiveSelf)
            foreach (var motion in motions)
                motion.Play();
        else
            reel.SetActive(true);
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
        reel?.Destroy();
        reel = null;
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

    /// <summary>What is seen are the objects of the scene.</summary>
    protected internal override void Draw(Painter painter) { }
}
