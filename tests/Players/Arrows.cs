/*
 * Writes the skills, sub-arrows, armor and relics of a midway and a veteran player into the game
 * data. Slots and equipment are literal lists passed to Fill, while OwnSkills and OwnRelics work
 * out long runs of cells from a few numbers. The two players differ only in those numbers and in
 * which cells they touch.
 */
namespace Game.Tests;

/// <summary>Skills, sub-arrows, armor and relics, with the job tier that opens their slots.</summary>
internal sealed class ArrowShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        OwnSkills(data, count: 30, topLevel: 9);
        Fill(data.skillSlotA, 30, 24, 23, 18);
        (data.subArrowT[0].Value, data.subArrowLv[0].Value) = (1, 82);
        data.subArrow.Value = 1;
        Fill(data.armorEquipTier, 1, 2, 2, 1, 1);
        Fill(data.armorEquipLevel, 36, 50, 56, 38, 24);
        OwnRelics(data, cubeLevel: 5, 11, 14, 6, 3, 1, 1, 0);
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
        Fill(data.armorEquipTier, 3, 3, 4, 3, 3);
        Fill(data.armorEquipStarForce, 1, 1, 0, 1, 0);
        Fill(data.armorEquipLevel, 222, 244, 288, 243, 175);
        OwnRelics(data, cubeLevel: 9, 110, 290, 305, 230, 160, 110, 60);
    }

    /// <summary>
    /// Levels fall from skill to skill, and some have the copies for another. Summons have brought higher ranks already.
    /// </summary>
    private static void OwnSkills(DB_PlayerGameData data, int count, int topLevel)
    {
        for (var index = 0; index < count; index++)
        {
            // Multiplies before dividing, so the integer drop grows slowly: with topLevel 24,
            // index 5 gets 24 - 120 / 100 - 1 = 22. The lowest level is 4 midway and 11 for the
            // veteran.
            var level = topLevel - index * topLevel / 100 - index % 4;
            var band = level / SkillArrows.LevelsPerRank;
            // One to three ranks above the level's band, capped at SSS.
            var grade = Math.Min(band + 1 + index % 3, (int)Rank.SSS);
            data.skillLevel[index].Value = level;
            data.skillGrade[index].Value = grade;
            // Ranks other than the band are written as 0, so leftover copies (0 to 2) sit in one
            // rank.
            for (var rank = 0; rank <= grade; rank++)
                data.SkillCount(rank)![index].Value = rank == band ? index % 3 : 0;
        }
    }

    /// <param name="copies">Of each relic, by rarity.</param>
    private static void OwnRelics(DB_PlayerGameData data, int cubeLevel, params int[] copies)
    {
        // Relics 0 to 4 take copies[0], 5 to 9 copies[1]; seven numbers serve 35 relics, and a
        // 36th would throw.
        foreach (var (relic, count) in data.relicCount.Index())
            count.Value = copies[relic / 5];
        // Must follow the loop, because the total is summed from the cells it wrote.
        data.relicSummonAllCount.Value = data.relicSummonCount.Value = data.relicCount.Sum(count => count.Value);
        data.relicSummonLevel.Value = cubeLevel;
    }
}
