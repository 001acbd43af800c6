using Engine;

namespace Game.Boot;

/// <summary>Answers every press on the title with a burst. The bursts are reused in turn.</summary>
public sealed class TitleTouchEffect : Component
{
    [Wired]
    private SceneObject[] burst = null!;

    private int next;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!Input.Pressed)
            return;
        var oldest = burst[next];
        next = (next + 1) % burst.Length;
        oldest.SetActive(false);
        oldest.Position = Object.Space!.FromScreen(Input.Position);
        oldest.SetActive(true);
        if (!Input.IsOverInterface()) // controls have their own sound
            SoundManager.PlayInterface("SFX/ButtonClick");
    }
}
