using Engine;

namespace Game.Screens;

/// <summary>Makes a scene show the player's castle.</summary>
public sealed class CastlePortrait : Component
{
    [Wired]
    private SceneFigure figure = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        figure.Figure.Data = Skeletons.Get(CastleDatabase.Figure);
    }
}
