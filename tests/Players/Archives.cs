namespace Game.Tests;

/// <summary>Books, research, the kill rate, and what the workshops take.</summary>
internal sealed class ArchivesShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        Register(data, gear: 8, companions: 40, skills: 20, relics: 10);
        Research(data, chapters: 2, topLevel: 7);
        Stock(data, materials: 4_000_000);
        (data.killCountStage.Value, data.tPlayDay.Value) = (110, 4);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Register(data, gear: 22, companions: 150, skills: 43, relics: 30);
        Research(data, chapters: 19, topLevel: 10);
        Stock(data, materials: 900_000_000);
        data.isChapterBossRewardReceived.Value = 14;
        (data.killCountStage.Value, data.tPlayDay.Value) = (120, 85);
    }

    private static void Register(DB_PlayerGameData data, int gear, int companions, int skills, int relics)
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
            .Concat(data.isRegisteredZirer.Take(companions))
            .Concat(data.isRegisteredSkill.Take(skills))
            .Concat(data.isRegisteredRelic.Take(relics));
        foreach (var cell in cells)
            cell.Value = 1;
    }

    /// <summary>
    /// Levels fall within each chapter; the first two monsters have the kills for more. The fifth is a boss, which few
    /// fights have.
    /// </summary>
    private static void Research(DB_PlayerGameData data, int chapters, int topLevel)
    {
        int[] kills = [700, 420, 130, 70];
        for (var id = 0; id < chapters * (kills.Length + 1); id++)
        {
            var slot = id % (kills.Length + 1);
            var isBoss = slot == kills.Length;
            data.monsterLevel[id].Value = isBoss ? 1 : topLevel - slot;
            data.enemyKillCount[id].Value = isBoss ? 12 : kills[slot] * (topLevel - 6);
            data.isChapterRewardReceived[id].Value = slot == 0 ? 1 : 0;
        }
    }

    private static void Stock(DB_PlayerGameData data, long materials)
    {
        data.materialHelmet.Value = data.materialArmor.Value = data.materialGlove.Value = materials;
        data.skillPiece.Value = 1850;
    }
}
