using Engine;

namespace Game.Screens;

/// <summary>Lists every stat of a potential with its range; the player picks up to three to reroll for.</summary>
public sealed class StatPicker : Component
{
    [Wired]
    private SceneObject entries = null!;

    [Wired]
    private Template entry = null!;

    [Wired]
    private Label[] chosen = null!;

    private readonly List<AbilityType> wanted = [];

    public IReadOnlyList<AbilityType> Wanted => wanted;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var info in AbilityManager.Table)
        {
            var view = entry.Create<StatPickerEntry>(entries);
            view.Object.Name = info.Type.ToString();
            view.Info = info;
            view.Object.Get<Button>()!.Clicked.Add(() => Toggle(info.Type), this);
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Redraw();
    }

    private void Toggle(AbilityType type)
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        if (!wanted.Remove(type) && wanted.Count < chosen.Length)
            wanted.Add(type);
        Redraw();
    }

    private void Redraw()
    {
        foreach (var view in entries.Children.Select(child => child.Get<StatPickerEntry>()!))
            view.Show(wanted.Contains(view.Info.Type));
        for (var i = 0; i < chosen.Length; i++)
            chosen[i].Text = i < wanted.Count ? Potentials.NameOf(wanted[i]) : "-";
    }
}

public sealed class StatPickerEntry : Component
{
    [Wired]
    private Panel face = null!;

    [Wired]
    private Label stat = null!,
        range = null!;

    internal AbilityInfo Info { get; set; } = null!;

    public void Show(bool isWanted)
    {
        face.Color = isWanted ? Palette.ButtonTeal.Fade(0.6f) : Palette.SlateLight;
        stat.Text = Potentials.NameOf(Info.Type);
        range.Text = StatLimits.OfferText(
            Potentials.StatOf(Info.Type),
            $"{NumberText.Decimal(Info.Bounds[0])}~{NumberText.Percent(Info.Bounds[^1])}"
        );
    }
}
