/*
 * Checks how ObjectPoolManager fills its pools, lends copies, takes them back and gets rid of
 * spare ones. Each test starts a scene from a small content folder with two templates, Arrow and
 * Hit, and borrows through the Pool property. Time is advanced by hand, so the returns, clearing
 * and trimming that depend on it happen at known moments. Some tests clear the pools first, so
 * that it is certain which copy is lent next.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class PoolTests : IDisposable
{
    /// <summary>
    /// Arrow gives no initialSize and starts with 3 copies, Hit asks for 12. With parentNum 1, Hit
    /// copies are placed under poolParent1.
    /// </summary>
    private readonly ContentFolder content = new(
        """
        == templates/Arrow.xml
        <Template script="AutoFalse" continueTimer="5" />
        == templates/Hit.xml
        <Template script="PoolObjSet AutoObjectReturn" initialSize="12" continueTimer="2" parentNum="1" />
        == scenes/Field.xml
        <Template>
          <World name="world" />
          <Template name="pool" script="ObjectPoolManager PoolInitializer" pools="Hit" skillPools="Arrow">
            <Template name="poolParent0" />
            <Template name="poolParent1" />
          </Template>
        </Template>
        """
    );
    private readonly TestGame game;
    private readonly Template arrow;
    private readonly Template hit;

    public PoolTests()
    {
        game = content.Start("Field");
        arrow = Templates.Find("Arrow")!;
        hit = Templates.Find("Hit")!;
        game.Frames();
    }

    private static ObjectPoolManager Pool => ObjectPoolManager.Instance;

    public void Dispose()
    {
        // The game goes first because its content comes from the folder.
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void What_ran_on_a_copy_does_not_reach_its_next_user()
    {
        var copy = Pool.GetObject(arrow, Vector2.Zero);
        var task = copy.Get<AutoFalse>()!.Run(async ct => await Frames.Delay(Clock.Game, 3, ct));
        var tween = Tween.Value(new SceneObject("part", copy), 0, 1, 3, _ => { });
        Pool.ReturnObject(copy);
        // Both would have run for 3 seconds, so the return itself must have stopped them, even the
        // tween on a child of the copy.
        Assert.False(task.IsRunning || tween.IsActive);
    }

    [Fact]
    public void Pools_are_filled_at_the_start_and_lend_their_oldest_copy()
    {
        Assert.Equal((3, 12), (Copies("Arrow").Count, Copies("Hit").Count));
        Assert.Equal("poolParent1", Copies("Hit")[0].Parent!.Name);

        var first = Pool.GetObject(arrow, new Vector2(3, 4), 90, new Vector2(2));
        var second = Pool.GetObject(arrow);
        Assert.NotSame(first, second);
        Assert.True(first is { Active: true, Angle: 90 });
        Assert.Equal(new Vector2(3, 4), first.Position);
        Assert.Equal(2, Pool.GetActiveCount(arrow, hit));

        Pool.ReturnObject(first);
        // The second return must have no effect. Were the copy queued twice, it would be lent
        // twice among the next three, and Distinct would find fewer than 3.
        Pool.ReturnObject(first);
        Assert.False(first.Active);
        SceneObject[] next = [Pool.GetObject(arrow), Pool.GetObject(arrow), Pool.GetObject(arrow)];
        Assert.Equal(3, next.Distinct().Count());
        Assert.Contains(first, next);
        Assert.DoesNotContain(second, next);
    }

    [Fact]
    public void A_copy_keeps_its_parent_until_another_is_given()
    {
        var first = new SceneObject("first");
        var second = new SceneObject("second");
        Pool.ClearAllPools();
        Pool.CreatePool(arrow, 2, first);

        Assert.Same(first, Pool.GetObject(arrow, Vector2.One).Parent);
        Assert.Same(second, Pool.GetObject(arrow, second).Parent);
    }

    [Fact]
    public void A_delayed_return_never_takes_an_object_from_its_next_user()
    {
        Pool.ClearAllPools();
        var lent = Pool.GetObject(arrow);
        Pool.AutoReturn(lent, 2);
        game.Seconds(1);
        Pool.ReturnObject(lent);
        Assert.Same(lent, Pool.GetObject(arrow));
        // The first timer would end at second 2 and the new one ends at second 4. The copy must
        // still be active at second 3 and gone at 4.1.
        Pool.AutoReturn(lent, 3);

        game.Seconds(2);
        Assert.True(lent.Active);
        game.Seconds(1.1f);
        Assert.False(lent.Active);
    }

    [Fact]
    public void An_object_that_somebody_still_uses_is_not_lent()
    {
        Pool.ClearAllPools();
        var kept = Pool.GetObject(arrow);
        Pool.ReturnObject(kept);
        // Active again after its return, the copy counts as in use and is passed over until it is
        // returned once more.
        kept.SetActive(true);

        Assert.NotSame(kept, Pool.GetObject(arrow));
        Pool.ReturnObject(kept);
        Assert.Same(kept, Pool.GetObject(arrow));
    }

    [Fact]
    public void Objects_can_go_by_themselves_after_each_use()
    {
        var lent = Pool.GetObject(hit);
        // This copy is lent but left switched off, and its two seconds begin only when it is
        // activated.
        var asleep = Pool.GetInActiveObj<AutoObjectReturn>(hit).Object;
        // The return timer follows game time, so three seconds at scale 0 use up none of it.
        Time.Scale = 0;
        game.Seconds(3);
        Assert.True(lent.Active);
        Time.Scale = 1;
        game.Seconds(2.1f);
        Assert.True(lent is { Active: false });
        // The sleeping copy is the one counted: GetActiveCount goes by what is lent, not by what
        // is switched on.
        Assert.Equal(1, Pool.GetActiveCount(hit));
        asleep.SetActive(true);
        game.Seconds(1.9f);
        Assert.True(asleep.Active);
        game.Seconds(0.2f);
        Assert.Equal(0, Pool.GetActiveCount(hit));

        var shot = Pool.GetObject(arrow);
        var blinking = Pool.GetObject(hit);
        game.Seconds(1.5f);
        // Switching off and on restarts the timer. At second 3 only 1.5 of its 2 seconds have
        // passed; at 5.1 both this copy and the arrow, with its 5 seconds, are done.
        blinking.SetActive(false);
        blinking.SetActive(true);
        game.Seconds(1.5f);
        Assert.True(blinking.Active);
        game.Seconds(2.1f);
        Assert.False(shot.Active || blinking.Active);
    }

    [Fact]
    public void What_came_from_no_pool_is_destroyed_instead()
    {
        var stray = arrow.Create(); // has no PoolObjSet
        var other = hit.Create();
        var lent = Pool.GetObject(arrow);
        Pool.AutoReturn(stray, 1);
        Pool.AutoReturn(lent, 1);

        game.Seconds(1.1f);
        Assert.False(stray.IsAlive() || lent.Active);
        // Hit carries its own timer, so this copy ends itself at 2 seconds, and without a pool
        // that means destruction.
        game.Seconds(1);
        Assert.False(other.IsAlive());
    }

    [Fact]
    public void A_cleared_pool_goes_little_by_little()
    {
        var lent = Pool.GetObject(hit);
        Pool.ClearPool(hit);
        Assert.False(lent.IsAlive());
        game.Seconds(1);
        // The lent copy goes at once, the 11 idle ones at about five a second.
        Assert.InRange(Copies("Hit").Count, 5, 7);

        var next = Pool.GetObject(hit);
        game.Seconds(2);
        // A copy borrowed while the old ones are still being removed is spared.
        Assert.Same(next, Assert.Single(Copies("Hit")));

        Pool.ClearAllPools();
        Pool.ReturnObject(next);
        Assert.Empty(Copies("Hit"));
    }

    [Fact]
    public void Idle_copies_are_trimmed_once_a_minute()
    {
        var lent = Enumerable.Range(0, 100).Select(_ => Pool.GetInActiveObj<PoolObjSet>(hit).Object).ToList();
        lent.ForEach(Pool.ReturnObject);

        int[] left =
        [
            .. Enumerable
                .Range(0, 7)
                .Select(_ =>
                {
                    // Sixty frames of one second make one minute.
                    game.Frames(60, 1);
                    return Copies("Hit").Count;
                }),
        ];

        // At most 20 copies go in a minute, none in the third, and trimming stops at 5.
        Assert.Equal([80, 60, 60, 40, 20, 5, 5], left);
    }

    private static List<SceneObject> Copies(string name)
    {
        // Searching by PoolObjSet finds Arrow copies as well, because the pool adds it to them.
        // Idle copies are included.
        var all = new List<PoolObjSet>();
        Scenes.FindAll(all);
        return [.. all.Select(set => set.Object).Where(copy => copy.Name == name)];
    }
}
