using static Game.Define;
using static Game.Define.GameScenePopupIndex;
using static Game.GoldRule;

namespace Game;

public enum GoldRule
{
    EveryGame,
    OnceADay,
    NoGold,
}

/// <summary>A game of the fairground.</summary>
/// <param name="Name">The term of its name. Its instruction is the term with "Help" added, its tip with "Tip".</param>
/// <param name="Art">The prefix of its drawings.</param>
/// <param name="Key">The prefix of its saved record and reward date; null if it keeps neither.</param>
/// <param name="RecordBonus">Points that a new record adds to the result, but not to the record.</param>
/// <param name="IsDistance">Whether its record is in metres.</param>
public sealed record MiniGameInfo(
    GameScenePopupIndex Popup,
    string Name,
    string Art,
    GoldRule Gold,
    string? Key = null,
    int RecordBonus = 0,
    bool IsDistance = false
)
{
    /// <summary>In the order of the booths.</summary>
    public static IReadOnlyList<MiniGameInfo> Booths { get; } =
    [
        new(GoblinCatchPopup, "GoblinCatch", "goblin_catch", EveryGame),
        new(BalloonArcheryPopup, "BalloonArchery", "balloon_archery", EveryGame),
        new(SlimeClickerPopup, "SlimeClicker", "slime_clicker", EveryGame),
        new(GoblinDefensePopup, "GoblinDefense", "goblin_defense", EveryGame),
        new(LuckyRoulettePopup, "LuckyRoulette", "roulette", EveryGame),
        new(RocketCrashPopup, "RocketCrash", "rocket_crash", EveryGame),
        new(GoldFeverPopup, "GoldFever", "gold_fever", EveryGame),
        new(MegaChainBoomPopup, "MegaChainBoom", "mega_chain", EveryGame),
        new(GoldGolemRaidPopup, "GoldGolemRaid", "gold_golem_raid", EveryGame),
        new(ZirerAdventurePopup, "ZirerAdventure", "zirer_adventure", EveryGame),
        new(GoblinBlastPopup, "ChainBlast", "chain_blast", OnceADay, "GOBLIN_BLAST", 1000),
        new(GoldenPegDropPopup, "PegDrop", "peg_drop", OnceADay, "GOLDEN_PEG_DROP", 1000),
        new(GoblinPegsPopup, "GoblinPegs", "goblin_pegs", OnceADay, "GOBLIN_PEGS", 1000),
        new(CoinPusherPopup, "CoinPusher", "coin_pusher", OnceADay, "COIN_PUSHER"),
        new(MimicShufflePopup, "MimicShuffle", "mimic_shuffle", OnceADay, "MIMIC_SHUFFLE"),
        new(GoblinChasePopup, "GoblinChase", "goblin_chase", OnceADay, "GOBLIN_CHASE", 1000, IsDistance: true),
        new(SmashDistancePopup, "SmashDistance", "smash_distance", OnceADay, "SMASH_DIST", 1000, IsDistance: true),
        new(ZirerGrandPrixPopup, "ZirerGrandPrix", "zirer_grand_prix", OnceADay, "ZIRER_GP"),
        new(BirdFlightPopup, "BirdFlight", "bird_flight", NoGold, "BIRD_FLIGHT"),
        new(LuckyBoxPopup, "LuckyBoxBooth", "lucky_box", NoGold),
    ];

    private static MiniGameInfo Tent { get; } = new(GoblinRushPopup, "GoblinRush", "goblin_rush", NoGold);

    public bool HasRecord => Key != null;

    public static MiniGameInfo Of(GameScenePopupIndex popup) => Booths.Append(Tent).First(game => game.Popup == popup);
}
