using Engine;

namespace Game.Boot;

/// <summary>The figures on the title's stage: the whole cast, or one companion that the server names.</summary>
public sealed class TitleArt : Component
{
    private const float ShotIntervalSeconds = 2.5f;

    [Wired]
    private SceneObject cast = null!,
        featured = null!;

    [Wired]
    private Skeleton archer = null!,
        companion = null!;

    [Wired]
    private Particles arrows = null!;

    public override void OnStart()
    {
        base.OnStart();
        Run(async ct =>
        {
            while (cast.ActiveSelf)
            {
                await Frames.Delay(Clock.Real, ShotIntervalSeconds, ct);
                archer.PlayOnce("attack", then: "aiming");
                arrows.Play();
            }
        });
    }

    /// <summary>In its highest rank. An unknown species leaves the cast on stage.</summary>
    public void ShowCompanion(int species)
    {
        if (species < 0 || species >= ZirerDatabase.ZirerTotalCount / ZirerDatabase.RanksPerGroup)
            return;
        companion.Data = ZirerImageDataSO.FigureOf(species);
        cast.SetActive(false);
        featured.SetActive(true);
    }
}
