/*
 * Dresses the castle in sprites that depend on the player's progress and keeps them on the figure.
 * Dress picks sprites and sizes at the start and after each reported change of a watched cell,
 * while OnLateUpdate only moves and tints the views.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The pieces and parts that the castle wears. Each follows a point of its figure.</summary>
public sealed class CastleFittings : Component
{
    /// <summary>
    /// Paired by index with the wired views, so the order must match, and there must be no more
    /// views than entries. The sprites are functions so that each Dress reads the current progress.
    /// </summary>
    private static readonly Fitting[] Fittings =
    [
        new("core", 0.4f, CastleDatabase.GetCoreSprite),
        new("rampart", 0.5f, CastleDatabase.GetRampartSprite),
        new("lampA", 0.4f, () => Piece(CastlePiece.Lamp)),
        new("lampB", 0.4f, () => Piece(CastlePiece.Lamp, levelsLater: 1)),
        new("banner", 0.6f, () => Piece(CastlePiece.Flag)),
        new("addonA", 0.18f, () => Addon(1)),
        new("addonB", 0.18f, () => Addon(2)),
        new("addonC", 0.18f, () => Addon(3)),
    ];

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private SpriteView[] fitting = null!;

    public override void OnStart()
    {
        base.OnStart();
        var data = DB_PlayerGameData.Ins;
        DB_PrefInt[] cells = [data.castleLevel, data.castleSkin, data.core, data.rampart, data.fortress];
        foreach (var cell in cells.Concat(CastlePiece.All.Select(piece => piece.GradeCell)))
            cell.reporter.Add(_ => Dress(), this);
        Dress();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        for (var i = 0; i < fitting.Length; i++)
        {
            // A bone that the figure lacks puts the piece at the castle's own position.
            fitting[i].Object.Position = figure.Bone(Fittings[i].Point) ?? Object.Position;
            fitting[i].Color = figure.Color;
        }
    }

    /// <summary>
    /// With an unlock level of 5, lampA appears at castle level 5 and lampB at 6; below that the
    /// view gets no sprite.
    /// </summary>
    private static Sprite? Piece(CastlePiece piece, int levelsLater = 0) =>
        CastleDatabase.CurLevel >= piece.Info.UnlockedCastleLevel + levelsLater ? piece.Icon : null;

    /// <summary>
    /// An AddonCount of 2 shows addonA and addonB but not addonC.
    /// </summary>
    private static Sprite? Addon(int number) => CastleDatabase.AddonCount >= number ? Sprites.Get("icon_star") : null;

    private void Dress()
    {
        foreach (var (view, kind) in fitting.Zip(Fittings))
            (view.Sprite, view.Size) = (kind.Sprite(), new Vector2(kind.Size));
    }

    private sealed record Fitting(string Point, float Size, Func<Sprite?> Sprite);
}
