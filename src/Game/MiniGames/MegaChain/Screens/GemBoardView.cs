/*
 * Draws a MegaChain board with one piece per cell and follows the game by its signals. Show places
 * the gems and subscribes; from then on Popped shrinks a piece, Dropped reuses it for the gem that
 * lands in its cell, and MegaBoomed flashes the whole board. Pieces keep their cells: a fall is a
 * piece set higher up that moves home.
 */
using System.Numerics;
using Engine;
using static Game.MegaChain;

namespace Game.Screens;

/// <summary>The gems of a board as they stand, pop and fall.</summary>
public sealed class GemBoardView : Component
{
    private const int ShardsPerGem = 5;

    /// <summary>By <see cref="Gem"/>.</summary>
    private static readonly (string Sprite, Color Burst)[] Looks =
    [
        ("mega_chain_gem_red", new(1, 0.35f, 0.35f)),
        ("mega_chain_gem_blue", new(0.4f, 0.65f, 1)),
        ("mega_chain_gem_green", new(0.4f, 0.95f, 0.45f)),
        ("mega_chain_gem_yellow", new(1, 0.9f, 0.35f)),
        ("mega_chain_gem_cross", new(1, 0.6f, 0.15f)),
        ("mega_chain_gem_rainbow", new(0.85f, 0.55f, 1)),
    ];

    [Wired]
    private FieldPiece[] gem = null!;

    [Wired]
    private Particles[] burst = null!,
        shards = null!;

    [Wired]
    private SpriteView[] rowBeam = null!,
        columnBeam = null!;

    [Wired]
    private Cover opening = null!;

    [Wired]
    private SpriteView flash = null!;
    private GemBoard? board;

    public override void OnWake()
    {
        base.OnWake();
        var size = new Vector2(GemBoard.Columns, GemBoard.Rows) * CellSize;
        opening.Sprite = flash.Sprite = Sprites.White;
        opening.Object.LocalScale = size * 100 / Sprites.White.Size;
        flash.Size = size;
        for (var i = 0; i < Looks.Length; i++)
            burst[i].Color = shards[i].Color = Looks[i].Burst;
    }

    /// <summary>
    /// Call it once per game, as each call adds handlers to the game's signals.
    /// </summary>
    public void Show(MegaChain game)
    {
        board = game.Board;
        foreach (var cell in GemBoard.AllCells)
            Place(cell, rowsAbove: 0);
        game.Popped.Add(popped => Pop(popped.Cell, popped.Gem));
        game.Dropped.Add(dropped => Drop(dropped.Cell, dropped.Rows));
        game.MegaBoomed.Add(() => Flash(flash));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var breath = 1 + 0.05f * (float)Math.Sin(5 * Time.RealNow);
        // Scales the picture and not the piece, whose own scale belongs to the tweens of Pop and
        // Drop. Without a board the comparison is false and gives 1.
        for (var cell = 0; cell < gem.Length; cell++)
            gem[cell].Picture.Object.LocalScale = new Vector2(board?[cell] >= Gem.Cross ? breath : 1);
    }

    private static void Flash(SpriteView light)
    {
        // Ends an earlier fade, which would otherwise go on dimming the new flash.
        Tween.CancelAll(light.Object);
        light.Color = light.Color with { A = 0.9f };
        light.FadeTo(0, 0.45f);
    }

    /// <summary>
    /// The cell must hold a gem, as Empty is -1 and no index of Looks; Refill writes the gem before
    /// it reports the drop.
    /// </summary>
    private void Place(int cell, int rowsAbove)
    {
        var view = gem[cell];
        Tween.CancelAll(view.Object);
        view.Picture.Sprite = Sprites.Get(Looks[(int)board![cell]].Sprite);
        view.Object.LocalScale = Vector2.One;
        view.Object.LocalPosition = PlaceOf(cell) + new Vector2(0, rowsAbove * CellSize);
    }

    /// <summary>
    /// A fall of 2 rows starts 1.8 above the cell. It takes 0.25 seconds, within the 0.3 that the
    /// chain waits before the next group pops.
    /// </summary>
    private void Drop(int cell, int rows)
    {
        Place(cell, rows);
        var view = gem[cell].Object;
        view.MoveTo(PlaceOf(cell), 0.25f, new TweenOptions(Done: () => view.Squash(new Vector2(1.06f, 0.88f), 0.08f)));
    }

    private void Pop(int cell, Gem kind)
    {
        var at = PlaceOf(cell);
        Tween.CancelAll(gem[cell].Object);
        gem[cell].Object.LocalPosition = at;
        gem[cell].Object.ScaleTo(0, 0.16f, new TweenOptions(Ease.InBack), from: 1.3f);
        burst[(int)kind].Emit(1, at);
        shards[(int)kind].Emit(ShardsPerGem, at);
        if (kind != Gem.Cross)
            return;
        // Cell 17 lies in row 17 / 7 = 2 and column 17 % 7 = 3.
        var across = rowBeam[cell / GemBoard.Columns];
        var upward = columnBeam[cell % GemBoard.Columns];
        across.Object.LocalPosition = across.Object.LocalPosition with { Y = at.Y };
        upward.Object.LocalPosition = upward.Object.LocalPosition with { X = at.X };
        Flash(across);
        Flash(upward);
    }
}
