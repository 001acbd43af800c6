using static Game.Define;

namespace Game.Tests;

/// <summary>Skills, sub-arrows, armor and relics, with the job tier that opens their slots.</summary>
internal sealed class ArrowShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        OwnSkills(data, count: 30, topLevel: 14);
        Fill(data.skillSlotA, 30, 24, 23, 18);
        Fill(data.subArrowT, 2, 1);
        Fill(data.subArrowLv, 140, 35);
        data.subArrow.Value = 1;
        Fill(data.armorEquipTier, 1, 2, 2, 1, 1);
        Fill(data.armorEquipLevel, 38, 59, 64, 40, 33);
        OwnRelics(data, common: 24, keeps: 180, cubeLevel: 5);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        data.skillPresetLock.Value = 2;
        OwnSkills(data, count: 45, topLevel: 24);
        Fill(data.skillSlotA, 44, 42, 41, 38, 35);
        Fill(data.skillSlotB, 45, 43, 31, 20);
        Fill(data.subArrowT, 6, 5, 4, 4, 3);
        Fill(data.subArrowLv, 560, 500, 342, 318, 260);
        data.subArrow.Value = 4;
        Fill(data.armorEquipTier, 3, 4, 4, 3, 3);
        Fill(data.armorEquipLevel, 200, 262, 270, 196, 188);
        OwnRelics(data, common: 420, keeps: 4200, cubeLevel: 9);
    }

    /// <summary>Levels fall from skill to skill, and some have the copies for another.</summary>
    private static void OwnSkills(DB_PlayerGameData data, int count, int topLevel)
    {
        for (var index = 0; index < count; index++)
        {
            var level = topLevel - index * topLevel / 70 - index % 4;
            var grade = Math.Min(level / SkillArrows.LevelsPerRank, (int)Rank.SSS);
            data.skillLevel[index].Value = level;
            data.skillGrade[index].Value = grade;
            for (var rank = 0; rank <= grade; rank++)
                data.SkillCount(rank)![index].Value = rank == grade && level < 35 ? index % 3 : 0;
        }
    }

    private static void OwnRelics(DB_PlayerGameData data, int common, int keeps, int cubeLevel)
    {
        foreach (var (relic, count) in data.relicCount.Index())
            count.Value = common >> (relic / 5);
        data.relicSummonAllCount.Value = data.relicSummonCount.Value = keeps;
        data.relicSummonLevel.Value = cubeLevel;
    }
}
