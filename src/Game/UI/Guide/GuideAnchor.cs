using Engine;

namespace Game;

/// <summary>Announces its control as a target of the guide while it is shown.</summary>
public sealed class GuideAnchor : Component
{
    /// <summary>Code sets it for rows and cells that are filled from a table.</summary>
    [Wired("guide")]
    public GuideTarget Target { get; set; } = GuideTarget.None;

    private static List<GuideAnchor> Shown => App.Current.Shared<List<GuideAnchor>>();

    /// <summary>The control of that target that was shown last, or null while there is none.</summary>
    public static Box? Find(GuideTarget target)
    {
        var shown = Shown;
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Target == target)
                return shown[i].Object.Get<Box>();
        }
        return null;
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
