using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A building on the map, with its name and rank. A click opens its popup.</summary>
public sealed class BuildingSlot : Component
{
    [Wired("building")]
    private TerritoryBuildingType type;

    [Wired]
    private BuildingFigure figure = null!;

    [Wired]
    private Label nameLabel = null!;

    [Wired]
    private Image rankBadge = null!;

    [Wired]
    private RedDotBinder plate = null!;

    private Building Building => Building.Of(type);

    public override void OnWake()
    {
        base.OnWake();
        plate.ChangeKey(Building.Badge);
        Building.RankCell.reporter.Add(_ => Show(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    public void Open() => PopupManager.Instance.ShowPopup(Building.Popup);

    public void StandUp(float delay)
    {
        figure.Object.LocalScale = Vector2.UnitX;
        figure.Object.ScaleTo(Vector2.One, 0.25f, new TweenOptions(Ease.OutBack, Delay: delay));
    }

    private void Show()
    {
        figure.Show(Building);
        nameLabel.Text = Texts.Get(Building.NameTerm);
        rankBadge.Show(BuildingFigure.RankBadge(Building.Rank));
    }
}
