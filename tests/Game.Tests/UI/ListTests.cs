/*
 * Checks lists that make views only for the rows in sight and hand them new data while scrolling.
 * Two tests run a small list of numbers, Numbers with its rows Number, on a template written here;
 * Make fills it with 10,000 rows and Views collects the row objects in use. Number counts how
 * often it is given data, which shows how much work a movement causes. The third test uses the
 * game's own sample list, whose rows differ in height.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests.UI;

public class ListTests
{
    private const int Rows = 10_000;
    /// <summary>
    /// Has to agree with the size of the row in the template below; together with the gap it makes
    /// a step of 60 per row.
    /// </summary>
    private const int Height = 56;
    private const int Gap = 4;

    private const string Template = """
        == templates/List.xml
        <Canvas>
          <Template name="list" script="Scroll Numbers" size="300 600">
            <Image name="view" size="fill"><Box name="content" size="fill 0" at="top" /></Image>
            <Prototype name="row" script="Number" size="fill 56" />
          </Template>
        </Canvas>
        """;

    private sealed class Numbers : DynamicScrollView<int, Number>
    {
        /// <summary>
        /// Filled from the prototype of the same name in the template.
        /// </summary>
        [Wired]
        private Template row = null!;

        protected override Template Template => row;
        protected override float MinSize => Height;
        protected override float Space => Gap;
    }

    private sealed class Number : DynamicScrollViewItem<int>
    {
        public int Shown { get; private set; }
        public int Binds { get; private set; }

        /// <summary>
        /// Called whenever this object is given a row, so Binds grows with each reuse.
        /// </summary>
        public override void OnUpdate(int data)
        {
            Binds++;
            Shown = data;
        }
    }

    [Fact]
    public void Binds_only_what_comes_into_view_and_leaves_no_garbage()
    {
        using var content = new ContentFolder(Template);
        using var game = content.Start();
        var list = Make();
        var scroll = list.Object.Get<Scroll>()!;
        game.Frames(2);

        var views = Views(list);
        // A view of 600 holds ten steps of 60, and one more row covers the part that comes into
        // sight at the edge: rows 0 to 10.
        Assert.Equal(Enumerable.Range(0, 11), views.Select(v => v.Shown).Order());
        Assert.Equal(11, views.Sum(v => v.Binds));

        scroll.Content.Place = new Vector2(0, 100 * (Height + Gap));
        game.Frames();
        // A jump of 100 rows leaves none of the old ones in sight, so all 11 objects are given
        // data a second time. They are the same objects as before, since the sum is taken over the
        // first list of views.
        Assert.Equal(22, views.Sum(v => v.Binds));
        scroll.Content.Place += new Vector2(0, 3 * (Height + Gap));
        game.Frames();
        // Three rows further only the three new ones are filled; the other eight keep their data.
        Assert.Equal(25, views.Sum(v => v.Binds));
        // A reused object has to move to the place of its new row: row 103 lies at -6180.
        Assert.All(Views(list), v => Assert.Equal(-v.Shown * (Height + Gap), v.Object.Get<Box>()!.Place.Y));

        Assert.Equal(
            0,
            Garbage.Of(() =>
            {
                for (var i = 0; i < 50; i++)
                {
                    // 37 is less than a row, so new rows come in on some frames and not on others;
                    // 50 frames pass about 30 rows, and reusing them must not allocate.
                    scroll.Content.Place += new Vector2(0, 37);
                    game.App.Step(1 / 60f);
                }
            })
        );
    }

    [Fact]
    public void Moves_to_a_row_and_fills_anew()
    {
        using var content = new ContentFolder(Template);
        using var game = content.Start();
        var list = Make();
        game.Frames(2);

        list.MoveIndexCentered(5000);
        game.Frames();
        // Single also fails if two objects show the same row.
        var middle = Views(list).Single(v => v.Shown == 5000).Object.Get<Box>()!;
        Assert.Equal(0, middle.In(list.Object.Get<Box>()!).Center.Y, 0.01);

        list.AddData(Rows, true, true);
        game.Frames();
        // The indices ended at Rows - 1, so the added number is the new last row, and the list has
        // moved from the middle to its end to show it.
        Assert.Contains(Views(list), v => v.Shown == Rows);

        list.ResetData();
        // The rows disappear at once, without waiting for a frame.
        Assert.Empty(Views(list));
        list.AddData(7, true, false);
        Assert.Equal([7], Views(list).Select(v => v.Shown));
        game.Seconds(2);
        // The old position, far down, must not outlive the old data; two seconds are enough for
        // any movement to end.
        Assert.Equal(0, list.Object.Get<Scroll>()!.Content.Place.Y, 0.01);
    }

    [Fact]
    public void Rows_are_as_high_as_their_text()
    {
        using var game = new TestGame();
        new SceneObject("canvas").Add<Canvas>();
        Templates.Find("ScrollList")!.Create(Scenes.Find<Canvas>()!.Object);
        game.Frames(2);
        var field = game.Get<Field>("inputField");
        // The long text, 660 characters, stands between two short ones, so that both its own
        // height and the place of the row after it can be checked.
        foreach (var words in new[] { "One line", string.Concat(Enumerable.Repeat("Many words ", 60)), "Last" })
        {
            field.Text = words;
            game.Tap(game.Get<PushButton>("addButton"));
        }
        // Places go down into the negative, so the highest Y is the top row. Inactive children are
        // not rows in sight and are left out.
        var rows = Scenes
            .Find<SampleDynamicScrollView>()!
            .Object.Child("view/content")!
            .Children.Where(c => c.Active)
            .Select(c => c.Get<Box>()!)
            .OrderByDescending(b => b.Place.Y)
            .ToList();
        Assert.Equal(3, rows.Count);
        Assert.True(rows[1].Size.Y > 2 * rows[0].Size.Y);
        // The third row starts where the second ends, less a gap of 6; a fixed row height would
        // put it inside the long text.
        Assert.Equal(rows[1].Place.Y - rows[1].Size.Y - 6, rows[2].Place.Y, 0.1);

        var list = Scenes.Find<SampleDynamicScrollView>()!;
        // Only the last call passes true as its second argument, so the rows before it are just
        // added to the data.
        for (var i = 0; i < Rows; i++)
            list.AddData(new SampleDynamicScrollViewData($"Row {i}"), i == Rows - 1, false);
        Assert.Equal(
            0,
            Garbage.Of(() =>
            {
                for (var i = 0; i < 50; i++)
                {
                    list.Object.Get<Scroll>()!.Content.Place += new Vector2(0, 37);
                    game.App.Step(1 / 60f);
                }
            })
        );
    }

    private static Numbers Make()
    {
        var list = Templates.Create<Numbers>("List");
        list.Init([.. Enumerable.Range(0, Rows)]);
        return list;
    }

    /// <summary>
    /// Only active objects count, as those without a row are switched off and would show old
    /// numbers.
    /// </summary>
    private static List<Number> Views(Numbers list)
    {
        var found = new List<Number>();
        list.Object.InChildren(found, activeOnly: true);
        return found;
    }
}
