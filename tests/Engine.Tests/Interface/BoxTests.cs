/*
 * Checks the arithmetic of the layout: how a canvas fits its screen, how boxes follow their
 * parents, and how rows, grids and windows share out room. Each test gets its own game and canvas,
 * since xUnit builds the class anew for each case. Sizes are read right after a change, with no
 * frame in between, so the layout has to be up to date whenever it is asked. Heights count
 * upwards, and the centre of the canvas lies at (640, 360).
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class BoxTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly SceneObject canvas = new("canvas");

    public BoxTests() => canvas.Add<Canvas>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The scale is the geometric mean of width / 1280 and height / 720: for 2100 by 900 it is
    /// sqrt(1.641 * 1.25) = 1.432, and 2100 / 1.432 = 1466.4. At 3840 by 1080 the canvas stops at
    /// 2.4 times the height, 2592, which leaves 1248 / 2 = 624 on each side. 1024 by 768 is
    /// narrower than 16 to 9, so it scales by 0.8 and leaves (768 - 576) / 2 = 96 at the foot.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1280, 720, 0, 0)]
    [InlineData(2560, 1440, 1280, 720, 0, 0)]
    [InlineData(2100, 900, 1466.4, 628.5, 0, 0)]
    [InlineData(3840, 1080, 1487.2, 619.7, 624, 0)]
    [InlineData(1024, 768, 1280, 720, 0, 96)]
    public void A_canvas_keeps_its_reference_size_and_grows_to_the_sides(
        float width,
        float height,
        float across,
        float up,
        float side,
        float foot
    )
    {
        game.Device.Size = new(width, height);
        var size = canvas.Get<Box>()!.Size;
        Assert.Equal(across, size.X, 0.1f);
        Assert.Equal(up, size.Y, 0.1f);
        Assert.Equal(new Vector2(side, foot), canvas.Get<Canvas>()!.ToScreen(Vector2.Zero));
        Assert.Equal(size.X, canvas.Get<Canvas>()!.FromScreen(new(width - side, height)).X, 0.1f);
    }

    [Fact]
    public void The_safe_area_is_measured_in_the_canvas()
    {
        game.Device.Size = new(2560, 1440);
        game.Device.SafeArea = new(100, 40, 2400, 1400);
        Assert.Equal(new Rect(50, 20, 1200, 700), canvas.Get<Canvas>()!.SafeArea);
    }

    [Fact]
    public void A_box_follows_its_parent()
    {
        var window = Box("window", canvas, 400, 300);
        var foot = Box("foot", window.Object, 0, 50);
        foot.AnchorMin = new(0, 0);
        foot.AnchorMax = new(1, 0);
        foot.Pivot = new(0.5f, 0);
        // Margins run left, top, right, bottom, so foot is 400 - 10 - 30 = 360 wide and stands 5
        // above the window's lower edge. Its Rect counts from its own pivot, hence -180.
        foot.Margin = new(10, 0, 30, 5);
        var button = Box("button", foot.Object, 80, 40);
        // This also puts the pivot on the button's right edge, so its position is where foot ends:
        // 10 + 360 = 370 from the window's left.
        button.AlignTo(Align.Right);

        Assert.Equal(new Vector2(640, 360), window.Object.Position);
        Assert.Equal(new Rect(-180, 0, 360, 50), foot.Rect);
        Assert.Equal(new Vector2(640 - 200 + 370, 360 - 150 + 5 + 25), button.Object.Position);

        window.Size = new(600, 300);
        window.Object.Position = new(700, 360);
        Assert.Equal(560, foot.Size.X);
        Assert.Equal(new Vector2(700 + 300 - 30, 360 - 150 + 5 + 25), button.Object.Position);
        Assert.Equal(new Rect(300 - 30 - 80, -150 + 5 + 5, 80, 40), button.In(window));

        // A new pivot changes what the position refers to, not where the box lies.
        button.MovePivot(new(0, 0));
        Assert.Equal(new Rect(300 - 30 - 80, -150 + 5 + 5, 80, 40), button.In(window));
    }

    [Fact]
    public void Offsets_and_places_are_the_same_thing()
    {
        var box = Box("box", canvas, 100, 40);
        box.AlignTo(Align.TopLeft);
        box.Place = new(20, -30);
        Assert.Equal((new Vector2(20, -70), new Vector2(120, -30)), (box.OffsetMin, box.OffsetMax));
        // The upper right corner stays, so the width grows from 100 to 120 and the place moves to
        // x = 0.
        box.OffsetMin = new(0, -70);
        Assert.Equal((new Vector2(120, 40), new Vector2(0, -30)), (box.Size, box.Place));
        box.Object.LocalPosition += new Vector2(5, 0);
        Assert.Equal(new Vector2(5, -30), box.Place);
    }

    [Fact]
    public void A_row_gives_room_to_what_asks_for_it_and_follows_its_content()
    {
        var row = Box("row", canvas, 400, 50).Object.Add<Row>();
        row.Spacing = 10;
        row.Padding = new(5, 0, 5, 0);
        var icon = Box("icon", row.Object, 40, 40);
        var name = Box("name", row.Object, 0, 30);
        // Anchors apart from left to right make the name take what is left: 400 less 10 of
        // padding, 20 of gaps and 140 of fixed boxes is 230.
        name.AnchorMin = new(0, 0.5f);
        name.AnchorMax = new(1, 0.5f);
        var price = Box("price", row.Object, 100, 40);
        Assert.Equal(new Rect(-195 + 50, -15, 400 - 10 - 20 - 140, 30), name.In(row.Object.Get<Box>()!));

        // A hidden item gives back its gap as well as its width.
        icon.Object.SetActive(false);
        Assert.Equal(400 - 10 - 10 - 100, name.Size.X);
        price.Size = new(60, 40);
        Assert.Equal(400 - 10 - 10 - 60, name.Size.X);
        price.Object.Index = 0;
        Assert.Equal(-195, price.In(row.Object.Get<Box>()!).Left);
    }

    [Fact]
    public void The_last_items_of_a_grid_can_share_its_whole_width()
    {
        var grid = Box("grid", canvas, 400, 200).Object.Add<Grid>();
        (grid.Cell, grid.Spacing, grid.Columns, grid.FillsLastRow) = (new(100, 40), 10, 3, true);
        var items = Enumerable.Range(0, 5).Select(_ => Box("item", grid.Object, 40, 40)).ToList();
        // Three cells and two gaps are 320 wide, so two items in the last row get (320 - 10) / 2 =
        // 155 each. A single one gets all 320.
        Assert.Equal([100, 100, 100, 155, 155], items.Select(item => item.Size.X));

        items.SkipLast(1).ToList().ForEach(item => item.Object.SetActive(false));
        Assert.Equal(320, items[^1].Size.X);
    }

    /// <summary>
    /// Five items make two rows: (200 - 10) / 2 = 95. A height of 60 would give 25, less than the
    /// cell, so 40 stays.
    /// </summary>
    [Theory, InlineData(200, 95), InlineData(60, 40)]
    public void The_rows_of_a_grid_can_fill_its_height_but_never_shrink(float height, float expected)
    {
        var grid = Box("grid", canvas, 400, height).Object.Add<Grid>();
        (grid.Cell, grid.Spacing, grid.Columns, grid.StretchRows) = (new(100, 40), 10, 3, true);
        var items = Enumerable.Range(0, 5).Select(_ => Box("item", grid.Object, 40, 40)).ToList();
        Assert.All(items, item => Assert.Equal(expected, item.Size.Y));
    }

    [Fact]
    public void A_window_is_as_high_as_the_lines_of_its_text()
    {
        var window = new SceneObject("window", canvas).Add<Box>();
        window.Grow = new(300, float.NaN);
        var column = window.Object.Add<Column>();
        column.Stretch = true;
        column.Padding = new(20);
        var text = new SceneObject("text", window.Object).Add<Label>();
        text.Wrap = true;
        text.FontSize = 20;
        text.LineHeight = 1.5f;
        Box("buttons", window.Object, 100, 60);
        text.Text = "Short";
        // The sum is padding above and below, one line of 20 * 1.5 = 30, and the buttons. The
        // longer text takes three lines, and two once the window is 600 wide.
        Assert.Equal(40 + 30 + 60, window.Size.Y);
        text.Text = "A question that is long enough to need a second line of this window";
        Assert.Equal(40 + 90 + 60, window.Size.Y);
        window.Size = new(600, window.Size.Y);
        // The wider window wraps the text anew, so the height is fitted again while the width of
        // 600 is kept.
        window.FitContent(width: false);
        Assert.Equal(40 + 60 + 60, window.Size.Y);
    }

    private static Box Box(string name, SceneObject parent, float width, float height)
    {
        var box = new SceneObject(name, parent).Add<Box>();
        box.Size = new(width, height);
        return box;
    }
}
