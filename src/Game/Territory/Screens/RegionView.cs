using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The buildings and companions of one region, drawn from back to front.</summary>
public sealed class RegionView : Component
{
    private const float StandUpIntervalSeconds = 0.05f;

    private readonly List<BuildingSlot> buildings = [];
    private readonly List<MapWalker> walkers = [];

    public override void OnWake()
    {
        base.OnWake();
        Object.InChildren(buildings);
        Object.InChildren(walkers);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        for (var i = 0; i < buildings.Count; i++)
            buildings[i].StandUp(i * StandUpIntervalSeconds);
        var companions = MapWalker.Candidates().ToArray();
        Chance.Source.Shuffle(companions);
        for (var i = 0; i < walkers.Count; i++)
            walkers[i].Show(i < companions.Length ? companions[i] : null);
    }

    // One pass of a bubble sort a frame keeps up with the walkers.
    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var figures = Object.Children;
        for (var i = 1; i < figures.Count; i++)
        {
            if (figures[i].LocalPosition.Y > figures[i - 1].LocalPosition.Y)
                figures[i].Index = i - 1;
        }
    }
}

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
