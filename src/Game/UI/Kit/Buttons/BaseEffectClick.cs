using Engine;

namespace Game;

/// <summary>
/// Plays an effect on a button with every click: <c>script="BaseEffectClick" effectTemplate="Touch"</c>.
/// </summary>
public sealed class BaseEffectClick : Component
{
    [Wired]
    private Template effectTemplate = null!;
    private SceneObject? effect;

    public override void OnWake()
    {
        base.OnWake();
        Object.Get<Button>()?.Clicked.Add(PlayEffect, this);
    }

    public void PlayEffect()
    {
        effect ??= effectTemplate.Create(Object, active: false);
        effect.SetActive(false);
        effect.SetActive(true);
    }
}
