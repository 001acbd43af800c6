/*
 * Turns kill counts into research levels. Only the level is written here; the kills still free are
 * worked out anew from the kill count and the level. Buying one level and buying all pass the same
 * check, raise the saved level, then announce it to the quest, the badges and the stats.
 */
using Engine;

namespace Game;

/// <summary>Kills of a monster buy its research levels. They are never taken from the counter.</summary>
public static class MonsterResearch
{
    public static ArchivesMonsterDatabase Bestiary => Assets.Get<ArchivesMonsterDatabase>();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>
    /// A monster whose id lies beyond the saved list counts as level 0.
    /// </summary>
    public static int Level(ArchivesMonster monster) =>
        monster.MonsterId < Data.monsterLevel.Count ? Data.monsterLevel[monster.MonsterId].Value : 0;

    public static int RequiredKills(ArchivesMonster monster) =>
        ArchivesMonsterDatabase.GetRequiredKill(monster, Level(monster));

    /// <summary>The kills beyond those that the levels so far have used.</summary>
    public static int AvailableKills(ArchivesMonster monster)
    {
        long kills = Data.GetEnemyKillCount(monster.MonsterId);
        // The cost at a level is that of leaving it. If levels 0 and 1 cost 10 and 20, a monster
        // at level 2 with 45 kills has 15 left.
        for (var level = 0; level < Level(monster); level++)
            kills -= ArchivesMonsterDatabase.GetRequiredKill(monster, level);
        return (int)Math.Max(kills, 0);
    }

    public static bool CheckMonsterUpgrade(ArchivesMonster monster) =>
        Level(monster) < ArchivesMonsterDatabase.MaxLevel && AvailableKills(monster) >= RequiredKills(monster);

    public static bool CanResearchAny()
    {
        var monsters = Bestiary.GetAll();
        for (var id = 0; id < monsters.Count; id++)
        {
            if (CheckMonsterUpgrade(monsters[id]))
                return true;
        }
        return false;
    }

    /// <summary>Buys one level.</summary>
    public static bool TryUpgradeMonster(ArchivesMonster monster)
    {
        if (!CheckMonsterUpgrade(monster))
            return false;
        Data.monsterLevel[monster.MonsterId].Value++;
        Announce();
        return true;
    }

    /// <summary>Buys every level that the kills allow, in all chapters. Returns the monsters that rose.</summary>
    public static List<ArchivesMonster> ResearchAll()
    {
        // Copied to a list before any level changes, as the check gives other answers afterwards.
        List<ArchivesMonster> raised = [.. Bestiary.GetAll().Where(CheckMonsterUpgrade)];
        foreach (var monster in raised)
        {
            // Each level gained uses up kills and may change the next cost, so the check is made
            // afresh until the kills run short or the top level is reached.
            while (CheckMonsterUpgrade(monster))
                Data.monsterLevel[monster.MonsterId].Value++;
        }
        // Announced once for the whole batch, so the quest advances by 1 however many levels were
        // bought.
        if (raised.Count > 0)
            Announce();
        return raised;
    }

    private static void Announce()
    {
        QuestManager.Instance.ProgressQuest("CheckPedia", 1);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesMonsterRewardChange);
        Archives.Announce(RedDotType.TerritoryArchivesMonsterChange);
    }
}
