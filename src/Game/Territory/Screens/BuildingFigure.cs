/*
 * Assembles a building from a base and its table of parts, and animates the parts that move. Show
 * rebuilds the child images only when the building or its rank has changed, and collects the
 * moving ones in a list. OnUpdate turns the clock into a position within each part's round, from 0
 * up to 1, and Pose sets the image from that alone. No motion is accumulated, so parts with the
 * same round length stay in step.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>
/// The motions that Pose knows. None stands still, and also marks the part from whose name the
/// building plan's picture is found.
/// </summary>
public enum PartMove
{
    None,
    Spin,
    Swing,
    Bob,
    Slide,
    Wave,
    Rise,
    Strike,
    Blink,
}

/// <summary>One drawing of a building. A building's parts are listed from back to front.</summary>
public sealed class BuildingPart
{
    public TerritoryBuildingType Building { get; init; }
    public required Sprite Picture { get; init; }

    /// <summary>Where the drawing's pivot is, measured from the building's feet.</summary>
    public Vector2 Place { get; init; }
    public PartMove Move { get; init; }

    /// <summary>How far it moves, in degrees or units of the drawing.</summary>
    public float By { get; init; }

    /// <summary>The length of one round.</summary>
    public float Seconds { get; init; } = 1;
}

/// <summary>A building on its base, with its moving parts. Its feet are at this object's position.</summary>
public sealed class BuildingFigure : Component
{
    private const float BlinkSeconds = 0.15f;
    private const float StrikeLiftShare = 0.8f;

    private readonly List<(Image View, BuildingPart Part)> moving = [];
    /// <summary>
    /// What the children now show. It begins without a building, so the first Show always builds.
    /// </summary>
    private (Building?, BuildingRank) shown;

    /// <summary>Whether an unbuilt building is a paper plan on a building site, instead of a grey picture.</summary>
    [Wired]
    private bool showsSite;

    public void Show(Building building)
    {
        if (shown == (building, building.Rank))
            return;
        shown = (building, building.Rank);
        moving.Clear();
        Object.DestroyChildren();
        var isGrey = !building.IsBuilt && !showsSite;
        Add(Sprites.Get(BaseOf(building.Rank))!).Gray = isGrey;
        var parts = Assets.Table<BuildingPart>().Where(part => part.Building == building.Type).ToList();
        if (!building.IsBuilt && showsSite)
        {
            // A still part named "x_body" leads to the picture "x_plan". Each building that can
            // appear as a site needs at least one part with None, or First throws.
            Add(Sprites.Get(parts.First(part => part.Move == PartMove.None).Picture.Name.Replace("_body", "_plan"))!);
            Add(Sprites.Get("territory_site")!);
            // The list was cleared above and stays empty, so a building site does not move.
            return;
        }
        foreach (var part in parts)
        {
            var view = Add(part.Picture, part.Place);
            view.Gray = isGrey;
            // Grey buildings stand still, and OnUpdate has only the parts that really move.
            if (part.Move != PartMove.None && !isGrey)
                moving.Add((view, part));
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // At 7.5 seconds with a round of 3, the quotient is 2.5 and the round stands at 0.5.
        foreach (var (view, part) in moving)
            Pose(view, part, (float)(Time.RealNow / part.Seconds % 1));
    }

    public static Sprite? RankBadge(BuildingRank rank) =>
        rank == BuildingRank.Lock ? null : Sprites.Get($"territory_rank_{rank}");

    /// <summary>
    /// The arms are tried from the top, so the higher threshold must come first. It depends on the
    /// ranks being declared in rising order.
    /// </summary>
    private static string BaseOf(BuildingRank rank) =>
        rank switch
        {
            >= BuildingRank.S => "territory_base_S",
            >= BuildingRank.B => "territory_base_B",
            _ => "territory_base_D",
        };

    private static void Pose(Image view, BuildingPart part, float round)
    {
        // Starts at 0, reaches By at a quarter of the round and -By at three quarters, and ends at
        // 0, so it repeats without a jump.
        var sine = part.By * MathF.Sin(round * MathF.Tau);
        var figure = view.Object;
        switch (part.Move)
        {
            case PartMove.Spin:
                // Falls evenly from 0 to -By and then starts over. The turn looks unbroken only if
                // the drawing looks the same after By degrees, as with 360.
                figure.LocalAngle = -part.By * round;
                break;
            case PartMove.Swing:
                figure.LocalAngle = sine;
                break;
            case PartMove.Bob:
                view.Box.Place = part.Place + new Vector2(0, sine);
                break;
            case PartMove.Slide:
                view.Box.Place = part.Place + new Vector2(sine, 0);
                break;
            case PartMove.Wave:
                figure.LocalAngle = sine / 3;
                // By sets both the tilt and the width: at 30 the part tilts up to 10 degrees each
                // way, while its width runs between 0.85 and 1.15.
                figure.LocalScale = new Vector2(1 - part.By / 200 * MathF.Cos(round * MathF.Tau), 1);
                break;
            case PartMove.Rise:
                view.Box.Place = part.Place + new Vector2(0, part.By * round);
                figure.LocalScale = new Vector2(float.Lerp(0.7f, 1.1f, round));
                // Fades in over the first fifth and out over the last third. At both ends it is
                // invisible, which hides the jump back to the start.
                view.Color = Color.White.Fade(Math.Min(Math.Min(5 * round, 3 * (1 - round)), 1));
                break;
            case PartMove.Strike:
                // A slow lift and a quick blow. With By at 40 the angle is -20 at 0.4, -40 at 0.8,
                // -20 again at 0.9 and 0 at the end.
                figure.LocalAngle = -part.By * Math.Min(round / StrikeLiftShare, (1 - round) / (1 - StrikeLiftShare));
                break;
            case PartMove.Blink:
                // The product is the seconds since the round began, so the blink takes 0.15
                // seconds however long the round is.
                figure.LocalScale = new Vector2(1, round * part.Seconds < BlinkSeconds ? 0.1f : 1);
                break;
        }
    }

    // Images, because only they can be grey.
    private Image Add(Sprite sprite, Vector2 place = default)
    {
        var holder = new SceneObject(sprite.Name, Object);
        var box = holder.Add<Box>();
        var view = holder.Add<Image>();
        view.Sprite = sprite;
        view.TakesTouch = false;
        box.Size = sprite.Size;
        // Turns the pivot into a share of the size: (50, 0) in a drawing of 100 by 80 becomes
        // (0.5, 0).
        box.Pivot = sprite.Pivot / sprite.Size;
        box.Place = place;
        return view;
    }
}
