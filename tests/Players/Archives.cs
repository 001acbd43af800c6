namespace Game.Tests;

/// <summary>Books, research and the kill rate.</summary>
internal sealed class ArchivesShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        Register(data, gear: 8, skills: 20, relics: 10);
        Research(data, chapters: 2, killsOfEach: 6000);
        data.skillPiece.Value = 1850;
        (data.killCountStage.Value, data.tPlayDay.Value) = (200, 2);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Register(data, gear: 20, skills: 43, relics: 30);
        Research(data, chapters: 22, killsOfEach: 10_000);
        data.skillPiece.Value = 1850;
        data.isChapterBossRewardReceived.Value = 14;
        (data.killCountStage.Value, data.tPlayDay.Value) = (320, 101);
    }

    private static void Register(DB_PlayerGameData data, int gear, int skills, int relics)
    {
        // Ramparts and fortresses are left for the player to register.
        DB_PrefInt[][] kinds =
        [
            data.isRegisteredShortWeapon,
            data.isRegisteredLongWeapon,
            data.isRegisteredMagicWeapon,
            data.isRegisteredCore,
        ];
        var cells = kinds
            .SelectMany(kind => kind.Take(gear))
            .Concat(data.isRegisteredSkill.Take(skills))
            .Concat(data.isRegisteredRelic.Take(relics));
        foreach (var cell in cells)
            cell.Value = 1;
    }

    /// <summary>
    /// These chapters are done but for the fifth monster, of which a fight has at most one. The next one has its first
    /// kills, and waits to be researched.
    /// </summary>
    private static void Research(DB_PlayerGameData data, int chapters, int killsOfEach)
    {
        const int Monsters = ChapterMonsterCompositionSO.SlotsPerChapter;
        for (var id = 0; id < (chapters + 1) * Monsters; id++)
        {
            var (chapter, slot) = Math.DivRem(id, Monsters);
            var isBoss = slot == Monsters - 1;
            var kills = isBoss ? 60 : killsOfEach;
            data.enemyKillCount[id].Value = chapter < chapters ? kills : kills / 20;
            if (chapter == chapters)
                continue;
            data.monsterLevel[id].Value = isBoss ? 6 : ArchivesMonsterDatabase.MaxLevel;
            data.isChapterRewardReceived[id].Value = slot == 0 ? 1 : 0;
        }
    }
}
