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
        data.castleLevel.Value = CastleDatabase.MaxLevel;
        (data.CastlePieceLampLevel.Value, data.CastlePieceLampRarity.Value) = (945, 9);
        (data.CastlePieceFlagLevel.Value, data.CastlePieceFlagRarity.Value) = (900, 8);
        (data.CastlePieceMagicStoneLevel.Value, data.CastlePieceMagicStoneRarity.Value) = (760, 7);
        foreach (var skin in (int[])[0, 1, 2, 3, 4, 5, 10])
            data.castleSkinHave[skin].Value = 1;
        data.fightingLevel.Value = 340;
        data.dailyFightingCost.Value = 9000;
    }
}
