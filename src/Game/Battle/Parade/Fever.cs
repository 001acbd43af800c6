using Engine;

namespace Game.Battle.Parade;

/// <summary>Every monster that falls heats it up. Each full step makes it burn higher, until it has to cool.</summary>
public sealed class Fever : Component
{
    private const float Step = 1 / 11f,
        Burns = 9,
        Cools = 5,
        Highest = 3;

    [Wired]
    private Stage field = null!;

    [Wired("field")]
    private Director director = null!;

    [Wired]
    private FeverBar feverSystem = null!;
    private float heat,
        left;
    private bool cools;

    private int Phase => (int)heat;

    public override void OnWake()
    {
        base.OnWake();
        field.Beaten.Add(_ => Heat(), this);
        director.Warned.Add(() => Rest(visible: false), this);
        director.Ended.Add(() => Rest(visible: true), this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (left <= 0)
            return;
        left -= Time.Delta;
        if (left > 0)
            Show();
        else if (cools)
            Rest(visible: true);
        else
        {
            (cools, left, heat) = (true, Cools, 0);
            field.HasFever = false;
        }
    }

    private void Heat()
    {
        if (cools || heat >= Highest || !feverSystem.Object.Active)
            return;
        var before = Phase;
        heat = MathF.Min(Highest, heat + Step);
        if (heat > Highest - 0.01f)
            heat = Highest;
        if (Phase > before)
        {
            left = Burns;
            field.HasFever = true;
            SoundManager.Instance.Play("SFX/FeverStart", Define.Sound.Effect);
        }
        Show();
    }

    private void Show()
    {
        if (cools)
            feverSystem.Cool(left, Cools);
        else
        {
            feverSystem.Charge(heat);
            if (left > 0)
                feverSystem.Burn(Phase, left, Burns);
        }
    }

    private void Rest(bool visible)
    {
        (heat, left, cools, field.HasFever) = (0, 0, false, false);
        feverSystem.Charge(0);
        feverSystem.Object.SetActive(visible);
    }
}
