/*
 * Checks what kills leave on the field and what the player gets from it: the chest of a new stage,
 * its list of rewards, gifts that fly to the archer, the quest egg and equipment. Most tests set
 * the player's progress first, kill through the Kill helper, and let time pass before they look
 * for the objects. Each test has its own arena, which Dispose ends.
 */
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class PickupTests : IDisposable
{
    private readonly Arena arena = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => arena.Dispose();

    [Theory, InlineData(-1, true), InlineData(0, false)]
    public void The_leader_of_a_new_stage_leaves_a_chest_that_opens_with_the_clear(int cleared, bool hasChest)
    {
        Data.clearStage.Value = cleared;
        // Keeps the castle standing while the test waits for the elite.
        Arena.Castle.Invincibility = true;
        StageManager.Instance.ChallengeMode();
        arena.Game.Until(() => Monsters.Living.Exists(enemy => enemy.monsterEntity.monster_Rank == Monster_rank.Elite));
        Kill(Monsters.Living.Find(enemy => enemy.monsterEntity.monster_Rank == Monster_rank.Elite)!);
        Assert.Equal(hasChest, Scenes.Object("closeBox") != null);
        // The array is a copy, because a kill may change the list of the living while the loop
        // runs.
        foreach (var enemy in Monsters.Living.ToArray())
            Kill(enemy);
        arena.Game.Seconds(0.5f);
        // The leader's death alone leaves the chest closed; it opens once the others are dead too.
        Assert.Equal(hasChest, Scenes.Object("openBox") != null);
        arena.Game.Seconds(5);
        Assert.Null(Scenes.Object("dropBoss"));
    }

    [Theory]
    [InlineData(0, 1, "Gold 300, Exp 300, EnchantStone 20, SpiritStone 80, Part 9, Diamond 30, WeaponSummonTicket 5")]
    [InlineData(49, 49, "EnchantStone 1000, SpiritStone 80, Part 450, Diamond 30, Diamond 150")]
    public void The_chest_holds_the_cleared_stages_drops_and_the_next_ones_ticket(int cleared, int next, string end)
    {
        var rewards = StageClearRewards.Of(cleared, next).Select(reward => $"{reward.Type} {reward.Amount}");
        // Only the end of the list is compared, so rewards before it are not checked. With 49 as
        // both cleared and next stage there is no ticket at the end.
        Assert.EndsWith(end, string.Join(", ", rewards), StringComparison.Ordinal);
    }

    [Fact]
    public void The_first_elite_leaves_gifts_that_lie_still_and_then_reach_the_archer()
    {
        arena.Game.StartQuest(3);
        var elite = Arena.Place(3);
        elite.monsterEntity.monster_Rank = Monster_rank.Elite;
        Kill(elite);
        var gift = Pickups.Instance.DropBox.Object;
        var dropped = gift.Position;
        arena.Game.Seconds(0.9f);
        // At 0.9 seconds the gift has not moved at all; by 1.6 seconds it has reached the archer
        // and is switched off.
        Assert.Equal((true, dropped), (gift.Active, gift.Position));
        arena.Game.Seconds(0.7f);
        Assert.False(gift.Active);
        Assert.InRange((gift.Position - Arena.Archer.Object.Position).Length(), 0, 0.2f); // within one frame of it
    }

    [Theory, InlineData(7, true), InlineData(6, false)]
    public void A_kill_finds_the_egg_only_during_its_quest(int quest, bool isFound)
    {
        arena.Game.StartQuest(quest);
        Kill(Arena.Place(3));
        Assert.Equal(isFound, Guide.IsMarked(GuideMark.EggFound));
    }

    [Theory, InlineData(0, 1), InlineData(3, 1), InlineData(3, 2)]
    public void Equipment_that_drops_for_the_first_time_raises_battle_stats_at_once(int kind, int copies)
    {
        var changes = 0;
        GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, () => changes++, null);
        EquipmentDrops.Cal_equip_type(5, copies, kind);
        // The second drop of the same item must not raise the event again, so one change is
        // expected in total.
        EquipmentDrops.Cal_equip_type(5, 1, kind);
        Assert.Equal(1, changes);
        if (kind == 3)
            Assert.Equal(copies, ArrowData.CastlePart(Parts_type.Core, 5)!.Count.Value);
    }

    /// <summary>
    /// The damage is exactly the health that is left, enough to kill whatever the monster has lost
    /// before.
    /// </summary>
    private static void Kill(Enemy enemy) =>
        enemy.monsterEntity.TakeDamage(enemy.monsterEntity.Stats.hp, DamageKind.Plain);
}
