using Engine;

namespace Game;

/// <summary>On a counter or button: while it is shown, icons of its items fly here and make it jump.</summary>
public sealed class FlyTarget : Component
{
    private const float JumpScale = 1.25f;
    private const float JumpSeconds = 0.25f;

    [Wired]
    private Image? icon,
        face;
    private Tween jump;

    public MoneyVisualType[] Receives { get; set; } = [];

    /// <summary>What is flown to and jumps: a counter's icon, a button's face, or else the whole object.</summary>
    public SceneObject Point => (icon ?? face)?.Object ?? Object;

    private static List<FlyTarget> Shown => App.Current.Shared<List<FlyTarget>>();

    /// <summary>The one shown last. Icons that start in the battle keep to the battle's own interface.</summary>
    public static FlyTarget? Of(MoneyVisualType type, bool inBattle)
    {
        var shown = Shown;
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (!shown[i].Receives.Contains(type))
                continue;
            var canvas = shown[i].Object.InParents<Canvas>()!;
            if (canvas.Enabled && (!inBattle || UIVfxManager.IsInBattle(canvas)))
                return shown[i];
        }
        return null;
    }

    public void Jump()
    {
        jump.Cancel();
        jump = Point.ScaleTo(1, JumpSeconds, default, JumpScale);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Shown.Add(this);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Shown.Remove(this);
    }
}
