using Engine;

namespace Game.Screens;

/// <summary>Put on a scene, so that its figure is the archer as dressed, or in the clothes that it is told.</summary>
public sealed class ArcherScene : Component
{
    [Wired]
    private SceneFigure figure = null!;

    private int? clothes;

    public void Show(int shownClothes)
    {
        clothes = shownClothes;
        ArcherLook.Dress(figure.Figure, clothes);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ArcherLook.Dress(figure.Figure, clothes);
    }
}
