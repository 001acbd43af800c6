using Engine;

namespace Game.Battle.Parade;

/// <summary>Goes along beside the castle and casts. For that it stands still, and then catches up.</summary>
public sealed class Companion : Walker
{
    private static readonly string[] Elements = ["Fire", "Water", "Earth", "Wind", "Light", "Dark"];

    private float home;
    private double nextCast, casts;

    public string Element { get; private set; } = "";

    /// <summary>Its place in the scene is where it wants to be.</summary>
    public override void OnWake()
    {
        base.OnWake();
        (home, Lane) = (Object.LocalPosition.X, Road.LaneOf(Object.LocalPosition));
    }

    public void Join(Stage on, string name)
    {
        Object.SetActive(name != "");
        if (name == "") return;
        Appear(on, name, home, Lane);
        Element = Elements[int.Parse(name.AsSpan(1)) / 6];
        casts = 0;
        nextCast = Time.Now + Chance.Float(0.9f, 3);
        Act("ground_in");
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        figure.Flash = MathF.Max(0, figure.Flash - 5 * Time.Delta);
        var behind = home - X;
        Go(MathF.Abs(behind) < 0.06f ? Stage.Speed : Math.Clamp(Stage.Speed + behind * 2, 0, Stage.Speed + 1));
        if (casts > 0 && Time.Now >= casts) Cast();
        if (IsBusy || Time.Now < nextCast || Stage.Foe() == null) return;
        casts = Time.Now + Act("attack") * 0.5;
        nextCast = casts + Chance.Float(1.6f, 3.2f);
    }

    private void Cast()
    {
        casts = 0;
        if (Stage.Foe() is { } foe) Stage.Shoot(Element, figure.Bone("point_1") ?? Heart, foe, Chance.Float(0.1f, 0.5f));
    }
}
