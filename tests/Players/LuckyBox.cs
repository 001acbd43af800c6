/*
 * Fills the lucky box balances and its board state for both players.
 */
namespace Game.Tests;

internal sealed class LuckyBoxShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Fill(data, chips: 600, coins: 1850);

    public override void Veteran(DB_PlayerGameData data) => Fill(data, chips: 3400, coins: 12_500);

    /// <summary>
    /// The eleven-argument call inside cannot bind to this three-parameter method, so it goes to
    /// another Fill.
    /// </summary>
    private static void Fill(DB_PlayerGameData data, int chips, int coins)
    {
        QVGameSetting.Ins.i_mg_01_open = 1; // as the server sends it
        data.luckyBoxCoin.Value = chips;
        data.luckyBoxChangeCoin.Value = coins;
        Fill(data.mg01Q, -1, 1, 1, 2, -1, 320, 320, 0, 0, 0);
    }
}
