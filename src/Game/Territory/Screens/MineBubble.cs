using Engine;

namespace Game.Screens;

/// <summary>The diamonds that wait in the mine. A click claims them.</summary>
public sealed class MineBubble : Component
{
    [Wired]
    private SceneObject bubble = null!;

    [Wired]
    private Label amount = null!;

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        bubble.SetActive(Mine.AccumulatedDiamonds > 0);
        amount.Number("{0:,}", Mine.AccumulatedDiamonds);
    }

    public void Claim() => Rewards.Show(Mine.Claim());
}
