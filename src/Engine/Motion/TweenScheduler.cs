namespace Engine;

/// <summary>Steps all running tweens.</summary>
internal sealed class TweenScheduler
{
    private readonly List<TimedTween> running = [];

    public TweenScheduler() => App.Current.On(Phase.Tweens, Step);

    public void Add(TimedTween tween)
    {
        if (!tween.IsScheduled)
            running.Add(tween);
        tween.IsScheduled = true;
    }

    public void CancelAll(SceneObject owner)
    {
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner)
                running[i].End();
        }
    }

    // Tweens that are started during the loop are appended, and first stepped in the next frame.
    private void Step()
    {
        var kept = 0;
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (!tween.IsOver)
                tween.Advance();
            tween.IsScheduled = !tween.IsOver;
            if (tween.IsScheduled)
                running[kept++] = tween;
        }
        running.RemoveRange(kept, count - kept);
    }
}
