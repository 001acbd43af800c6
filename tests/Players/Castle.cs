/*
 * Sets the castle's level and pieces for both players, and for the veteran also five skins and the
 * fighting progress.
 */
namespace Game.Tests;

internal sealed class CastleShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        data.castleLevel.Value = 5;
        (data.CastlePieceLampLevel.Value, data.CastlePieceLampRarity.Value) = (145, 2);
        data.CastlePieceFlagLevel.Value = 100;
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        // Read from the database, so the veteran stays at the cap if the cap moves.
        data.castleLevel.Value = CastleDatabase.MaxLevel;
        (data.CastlePieceLampLevel.Value, data.CastlePieceLampRarity.Value) = (1270, 12);
        (data.CastlePieceFlagLevel.Value, data.CastlePieceFlagRarity.Value) = (1300, 12);
        (data.CastlePieceMagicStoneLevel.Value, data.CastlePieceMagicStoneRarity.Value) = (1240, 12);
        foreach (var skin in (int[])[0, 1, 2, 3, 4])
            data.castleSkinHave[skin].Value = 1;
        data.fightingLevel.Value = 940;
        // Gets no data object, so it works on state it reaches by itself.
        Fighting.OpenLines();
        data.dailyFightingCost.Value = 9000;
    }
}
