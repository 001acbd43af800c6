using Engine;

namespace Game.Battle.Parade;

/// <summary>Goes along beside the castle and casts. For that it stands still, and then catches up.</summary>
public sealed class Companion : Walker
{
    private static readonly string[] Elements = ["Fire", "Water", "Earth", "Wind", "Light", "Dark"];

    /// <summary>How far ahead it goes while the castle rolls, since it falls back when it casts.</summary>
    private const float Lead = 0.5f;

    [Wired]
    private SceneObject plus = null!;
    private float home;
    private double nextCast,
        casts,
        changes;
    private string next = "",
        sound = "";

    public string Element { get; private set; } = "";

    /// <summary>Its place in the scene is where it wants to be.</summary>
    public override void OnWake()
    {
        base.OnWake();
        (home, Lane) = (Object.LocalPosition.X, Road.LaneOf(Object.LocalPosition));
    }

    /// <summary>Takes the place of whoever stands there, after so many seconds.</summary>
    public void Join(Stage on, string name, float delay)
    {
        (Stage, next, changes, Enabled) = (on, name, Time.Now + delay, true);
        if (delay == 0)
            Change();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        figure.Flash = MathF.Max(0, figure.Flash - 5 * Time.Delta);
        if (changes > 0 && Time.Now >= changes)
        {
            Stage.Effects.Play("Fall", Heart);
            Change();
            if (IsShown)
                Act("ground_in");
        }
        if (!IsShown)
            return;
        var behind = home + Lead * Stage.Speed - X;
        Go(MathF.Abs(behind) < 0.06f ? Stage.Speed : Math.Clamp(Stage.Speed + behind * 2, 0, Stage.Speed + 1));
        if (casts > 0 && Time.Now >= casts)
            Cast();
        if (IsBusy || Time.Now < nextCast || Stage.Foe() == null)
            return;
        casts = Time.Now + Act("attack") * 0.5;
        nextCast = casts + Dice.Float(1.6f, 3.2f);
    }

    private void Cast()
    {
        casts = 0;
        Stage.Play(sound);
        if (Stage.Foe() is { } foe)
            Stage.Shoot(Element, figure.Bone("point_1") ?? Heart, foe, Dice.Float(0.1f, 0.5f));
    }

    private void Change()
    {
        changes = 0;
        IsShown = next != "";
        plus.SetActive(!IsShown);
        if (!IsShown)
            return;
        Appear(Stage, next, home, Lane);
        Element = Elements[int.Parse(next.AsSpan(1)) / 6];
        sound = "SFX/Cast" + Element;
        casts = 0;
        nextCast = Time.Now + Dice.Float(0.9f, 3);
    }
}
