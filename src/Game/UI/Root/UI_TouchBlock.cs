using Engine;

namespace Game;

/// <summary>Keeps hands and keys away from everything beneath it while it is on.</summary>
public sealed class UI_TouchBlock : Component
{
    private float? left;

    /// <summary>For so long in game time; 0 ends it.</summary>
    public void Show(float seconds)
    {
        left = seconds;
        Object.SetActive(seconds != 0);
    }

    public void Dismiss() => Show(0);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if ((left -= Time.Delta) < 0)
            Dismiss();
    }
}
