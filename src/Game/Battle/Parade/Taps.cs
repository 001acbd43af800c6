using Engine;

namespace Game.Battle.Parade;

/// <summary>A tap on the field catches the goblin, or else makes the archer shoot.</summary>
public sealed class Taps : Component
{
    [Wired(".")]
    private World world = null!;

    [Wired(".")]
    private Stage stage = null!;

    [Wired]
    private Goblin treasureGoblin = null!;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!Input.Pressed || Input.IsOverInterface())
            return;
        var at = world.FromScreen(Input.Position);
        stage.Effects.Play("Touch", at);
        if (!treasureGoblin.Catch(at))
            stage.Archer.Volley(1);
    }
}
