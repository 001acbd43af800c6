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
/// <param name="GoldPerPoint">In kills at the current stage. A game with a distance pays by its metres.</param>
/// <param name="Key">The prefix of its saved record and reward date; null if it keeps neither.</param>
/// <param name="RecordBonus">Points that a new record adds to the result, but not to the record.</param>
/// <param name="IsDistance">Whether its record is in metres.</param>
/// <param name="BestTerm">Names its record.</param>
/// <param name="HidesBest">Whether only a new record is told, and no other try at it is offered.</param>
public sealed record MiniGameInfo(
    GameScenePopupIndex Popup,
    string Name,
    string Art,
    GoldRule Gold,
    decimal GoldPerPoint = 0,
    string? Key = null,
    int RecordBonus = 0,
    bool IsDistance = false,
    string BestTerm = "GameBest",
    bool HidesBest = false
)
{
    /// <summary>In the order of the booths.</summary>
    public static IReadOnlyList<MiniGameInfo> Booths { get; } =
    [
        new(GoblinCatchPopup, "GoblinCatch", "goblin_catch", EveryGame, 1),
        new(BalloonArcheryPopup, "BalloonArchery", "balloon_archery", EveryGame, 1),
        new(SlimeClickerPopup, "SlimeClicker", "slime_clicker", EveryGame, 0.15m),
        new(GoblinDefensePopup, "GoblinDefense", "goblin_defense", EveryGame, 1),
        new(LuckyRoulettePopup, "LuckyRoulette", "roulette", EveryGame, 0.3m),
        new(RocketCrashPopup, "RocketCrash", "rocket_crash", EveryGame, 20),
        new(GoldFeverPopup, "GoldFever", "gold_fever", EveryGame, 0.001m),
        new(MegaChainBoomPopup, "MegaChainBoom", "mega_chain", EveryGame, 0.0006m),
        new(GoldGolemRaidPopup, "GoldGolemRaid", "gold_golem_raid", EveryGame, 0.001m),
        new(ZirerAdventurePopup, "ZirerAdventure", "zirer_adventure", EveryGame, 0.02m),
        new(GoblinBlastPopup, "GoblinBlast", "goblin_blast", OnceADay, 0.0004m, "GOBLIN_BLAST", 1000),
        new(GoldenPegDropPopup, "PegDrop", "peg_drop", OnceADay, 0.0004m, "GOLDEN_PEG_DROP", 1000),
        new(GoblinPegsPopup, "GoblinPegs", "goblin_pegs", OnceADay, 0.0025m, "GOBLIN_PEGS", 1000),
        new(CoinPusherPopup, "CoinPusher", "coin_pusher", OnceADay, 1, "COIN_PUSHER", HidesBest: true),
        new(
            MimicShufflePopup,
            "MimicShuffle",
            "mimic_shuffle",
            OnceADay,
            0.005m,
            "MIMIC_SHUFFLE",
            BestTerm: "GameBestPot"
        ),
        new(
            GoblinChasePopup,
            "GoblinChase",
            "goblin_chase",
            OnceADay,
            0.15m,
            "GOBLIN_CHASE",
            1000,
            IsDistance: true,
            BestTerm: "GameBestRecord"
        ),
        new(
            SmashDistancePopup,
            "SmashDistance",
            "smash_distance",
            OnceADay,
            0.3m,
            "SMASH_DIST",
            1000,
            IsDistance: true,
            BestTerm: "GameBestRecord"
        ),
        new(ZirerGrandPrixPopup, "ZirerGrandPrix", "zirer_grand_prix", OnceADay, 0.008m, "ZIRER_GP"),
        new(BirdFlightPopup, "BirdFlight", "bird_flight", NoGold, Key: "BIRD_FLIGHT", BestTerm: "GameBestRecord"),
        new(LuckyBoxPopup, "LuckyBoxBooth", "lucky_box", NoGold),
    ];

    private static MiniGameInfo Tent { get; } = new(GoblinRushPopup, "GoblinRush", "goblin_rush", NoGold);

    public bool HasRecord => Key != null;
    public bool ShowsBest => HasRecord && !HidesBest;

    /// <summary>What a game pays, in kills at the current stage.</summary>
    /// <param name="points">The game's, with the bonus for a new record.</param>
    public decimal KillsFor(MiniGame game, double points) =>
        GoldPerPoint * (decimal)(IsDistance ? game.Score : points) * game.GoldFactor;

    /// <summary>A score, or the difference of two, with its unit.</summary>
    public string FormatScore(double score) =>
        IsDistance ? $"{NumberText.Decimal(score, 1)} m" : NumberText.Full(score);

    public static MiniGameInfo Of(GameScenePopupIndex popup) => Booths.Append(Tent).First(game => game.Popup == popup);
}
