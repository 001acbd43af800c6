/*
 * Advances the listed tweens in the Tweens phase and compacts the list in place, dropping those
 * that are over.
 */
namespace Engine;

/// <summary>The tweens under way.</summary>
internal sealed class Tweens
{
    private readonly List<TimedTween> running = [];

    public Tweens() => App.Current.On(Phase.Tweens, Step);

    public void Add(TimedTween tween) => running.Add(tween);

    public void CancelAll(SceneObject owner)
    {
        // An index loop tolerates tweens being added while it runs, where foreach would throw.
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner)
                running[i].End();
        }
    }

    // Steps may start further tweens, which wait behind the counted ones.
    private void Step()
    {
        var (kept, count) = (0, running.Count);
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (!tween.IsOver)
                tween.Advance();
            if (!tween.IsOver)
                running[kept++] = tween;
        }
        // Closes the gap: with 5 counted, 3 kept and 2 appended, indices 3 and 4 go.
        running.RemoveRange(kept, count - kept);
    }
}
