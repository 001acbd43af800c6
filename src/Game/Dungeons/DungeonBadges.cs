/*
 * Lights the badges of six dungeons while they are open to the player and their key can be paid.
 * Register stores the conditions, and DungeonBadgeStarter has them evaluated again when a
 * dungeon's key changes.
 */
using Engine;
using static Game.RedDotKey;

namespace Game;

/// <summary>A key is held. The wyvern never calls for attention.</summary>
internal sealed class DungeonBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        // These quests are separate from the dungeon's own FirstQuest: Infiltration and Trial have
        // 59 there, yet their badges wait for 61.
        Add(DUNGEON_INFILTRATION_ENTER, Dungeons.Infiltration, firstQuest: 61);
        Add(DUNGEON_ASSAULTWARFARE_ENTER, Dungeons.Front, firstQuest: 29);
        Add(DUNGEON_BOUNTYHUNT_ENTER, Dungeons.Bounty, firstQuest: 57);
        Add(DUNGEON_TRIALBATTLE_ENTER, Dungeons.Trial, firstQuest: 61);
        Add(DUNGEON_ACIENTMINE_ENTER, Dungeons.Mine, firstQuest: 41);
        Add(DUNGEON_SPIRITLAND_ENTER, Dungeons.SpiritLand, firstQuest: 41);

        // The condition is a lambda, so price, offer and lock are read at each evaluation, not at
        // registration.
        void Add(RedDotKey key, Dungeon dungeon, int firstQuest) =>
            badges.RegisterCondition(
                key,
                () =>
                    Unlocks.HasReached(firstQuest)
                    && dungeon is { Price.CanPay: true, IsOffered: true, LockedBecause: null }
            );
    }
}

/// <summary>The badges follow the keys, wherever they are gained or spent.</summary>
internal sealed class DungeonBadgeStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        foreach (var dungeon in Dungeons.All)
            Items.Watch(dungeon.Key, Evaluate, life);
    }

    private static void Evaluate() => RedDotManager.Instance.ForceEvaluateAll(RedDotType.DungeonMoneyChange);
}
