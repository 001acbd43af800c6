/*
 * Plays the mini-games as a person of a given skill would. Bot.Play runs a game frame by frame and
 * resumes Acts whenever the last wait is over, so a player is written as an iterator that acts and
 * then yields seconds. Make joins a game to such an iterator, or builds one that repeats a single
 * act. Middling and Careless hold, by popup, functions that create a new game with its player. A
 * Bot serves for one play, since playing changes its game.
 */
using System.Numerics;
using static Game.Define.GameScenePopupIndex;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

/// <summary>A simulated player of one play of a plain model.</summary>
/// <param name="Acts">Each yields the seconds until the next; 0 is the next frame.</param>
internal sealed record Bot(MiniGame Game, IEnumerable<float> Acts)
{
    /// <returns>The seconds that the game took.</returns>
    public float Play()
    {
        using var acts = Acts.GetEnumerator();
        // As next starts at 0, the first act falls on the first frame.
        var (time, next) = (0f, 0f);
        Game.PlayOn(
            seconds: 900,
            each: () =>
            {
                time += Frame;
                // A yield of 0 sets next to the present time, which the following frame has
                // passed. Once the acts run out, the game goes on without any.
                if (time >= next && acts.MoveNext())
                    next = time + acts.Current;
            }
        );
        return time;
    }
}

/// <summary>
/// Each entry takes a Random and builds a new game on every call, so plays do not share a model.
/// Where the game and its player get the same Random, an extra draw by one shifts the later draws
/// of the other.
/// </summary>
internal static class Bots
{
    private const float ClickSeconds = 1 / 6f;

    /// <summary>From one new target to the next.</summary>
    private const float AimSeconds = 0.5f;

    /// <summary>
    /// Players of middling skill, who click six times a second, hit two targets a second, and catch every other moment.
    /// </summary>
    public static IReadOnlyDictionary<GameScenePopupIndex, Func<Random, Bot>> Middling { get; } =
        new Dictionary<GameScenePopupIndex, Func<Random, Bot>>
        {
            [GoblinCatchPopup] = random => Make(new GoblinCatch(random), AimSeconds, CatchGoblin),
            [BalloonArcheryPopup] = random => Make(new BalloonArchery(random), AimSeconds, PopBalloon),
            [SlimeClickerPopup] = _ => Make(new SlimeClicker(), ClickSeconds, game => game.Tap(SlimeClicker.Center)),
            [GoblinDefensePopup] = random => Make(new GoblinDefense(random), AimSeconds, ShootFirst),
            [LuckyRoulettePopup] = random => Make(new Roulette(0), game => StopWheel(game, random)),
            [RocketCrashPopup] = random => Make(new RocketCrash(random.NextSingle()), 0, LeaveAtTriple),
            [GoldFeverPopup] = random => Make(new GoldFever(random), ClickSeconds, game => game.Tap(GoldFever.Center)),
            [MegaChainBoomPopup] = random => Make(new MegaChain(random), AimSeconds, PopLargestGroup),
            [GoldGolemRaidPopup] = random => Make(new GoldGolemRaid(), game => StrikeInTime(game, random)),
            [ZirerAdventurePopup] = _ => Make(NewAdventure(), ClickSeconds, Cheer),
            [GoblinBlastPopup] = random => Make(new GoblinBlast(random), BombCrowds),
            [GoldenPegDropPopup] = random => Make(new PegDrop(random), 1, game => game.Drop(random.Between(-3, 3))),
            [GoblinPegsPopup] = random => Make(new GoblinPegs(random), 1, FireAtGoblin),
            [CoinPusherPopup] = random => Make(new CoinPusher(random), 1, game => game.Drop(random.Between(-3, 2))),
            [MimicShufflePopup] = random => Make(new MimicShuffle(random), 1, game => FollowChest(game, random)),
            [GoblinChasePopup] = random => Make(new GoblinChase(random), game => JumpRocks(game, random)),
            [SmashDistancePopup] = random => Make(new SmashDistance(random), game => Smash(game, random)),
            [ZirerGrandPrixPopup] = random => Race(random, odds: 6, clicksPerSecond: 5),
        };

    /// <summary>Players who click fast without looking.</summary>
    public static IReadOnlyDictionary<GameScenePopupIndex, Func<Random, Bot>> Careless { get; } =
        new Dictionary<GameScenePopupIndex, Func<Random, Bot>>
        {
            [GoblinDefensePopup] = random => Make(new GoblinDefense(random), 0, game => game.Shoot(new(-3, -2))),
            [RocketCrashPopup] = random => Make(new RocketCrash(random.NextSingle()), 0, game => game.CashOut()),
            [GoldGolemRaidPopup] = _ => Make(new GoldGolemRaid(), 0.1f, game => game.Strike()),
            [GoblinBlastPopup] = random => Make(new GoblinBlast(random), 0.5f, game => game.DropBomb(new(0, -7.1f))),
            [ZirerGrandPrixPopup] = random => Race(random, odds: 8, clicksPerSecond: 2),
        };

    /// <summary>
    /// An iterator does not run its body here but at the first act, when the game has begun.
    /// </summary>
    private static Bot Make<T>(T game, Func<T, IEnumerable<float>> play)
        where T : MiniGame => new(game, play(game));

    /// <summary>Acts once in an interval, a little irregularly as hands do.</summary>
    private static Bot Make<T>(T game, float seconds, Action<T> act)
        where T : MiniGame
    {
        return Make(game, Repeat);

        IEnumerable<float> Repeat(T each)
        {
            // A seed of its own gives every play the same rhythm and leaves the draws of the game
            // alone.
            var random = new Random(1);
            while (true)
            {
                act(each);
                // An interval of 0.5 s varies from 0.35 to 0.65 s. One of 0 stays 0 and acts on
                // every frame.
                yield return seconds * random.Between(0.7f, 1.3f);
            }
        }
    }

    private static Bot Race(Random random, int odds, float clicksPerSecond)
    {
        var race = new GrandPrix(random);
        // Single throws unless exactly one racer has these odds. The pick is made before the first
        // step of the race.
        race.Pick = race.Racers.Single(racer => racer.Odds == odds);
        return Make(race, 1 / clicksPerSecond, game => game.Cheer());
    }

    /// <summary>Aims at the thickest crowd, and waits up to three seconds for one that is large enough.</summary>
    private static IEnumerable<float> BombCrowds(GoblinBlast game)
    {
        while (true)
        {
            while (!game.HasBomb)
                yield return 0.5f;
            // At most six waits of half a second. The middle is sought anew each time because the
            // crowd may have moved or changed meanwhile.
            for (var waited = 0f; waited < 3 && Crowd(Middle()) < game.Target; waited += 0.5f)
                yield return 0.5f;
            game.DropBomb(Middle().Position);
        }

        // Needs at least one goblin on the field.
        GoblinBlast.Goblin Middle() => game.Goblins.MaxBy(Crowd)!;
        // Counts the goblin itself, at distance 0, so one that stands alone is a crowd of 1.
        int Crowd(GoblinBlast.Goblin goblin) =>
            game.Goblins.Count(other => Vector2.Distance(other.Position, goblin.Position) < 1.4f);
    }

    private static IEnumerable<float> StrikeInTime(GoldGolemRaid game, Random random)
    {
        while (true)
        {
            // Drawn once per strike, not per frame, so half of the strikes wait for the perfect
            // zone and the others fall wherever the cursor is. During a rage no strike waits, and
            // the pause after it is half as long.
            var isInTime = random.Next(2) == 0;
            while (isInTime && !game.Rage.IsActive && Math.Abs(game.Cursor) > GoldGolemRaid.PerfectHalfWidth)
                yield return 0;
            game.Strike();
            yield return game.Rage.IsActive ? ClickSeconds : 2 * ClickSeconds;
        }
    }

    private static void ShootFirst(GoblinDefense game)
    {
        // The walker with the smallest X counts as the foremost. With none alive, MinBy gives null
        // and no shot is fired.
        if (game.Walkers.Where(walker => !walker.IsDead).MinBy(walker => walker.Position.X) is { } first)
            game.Shoot(first.Center);
    }

    private static void CatchGoblin(GoblinCatch game)
    {
        var seen = game.Holes.Where(hole => hole.Target is GoblinCatch.Target.Goblin or GoblinCatch.Target.Golden);
        // Compares the enum values, so the order in which Target declares Goblin and Golden
        // decides which is tapped first.
        if (seen.MaxBy(hole => hole.Target) is { } best)
            game.Tap(best.Center);
    }

    private static void PopBalloon(BalloonArchery game)
    {
        // Leaves out bombs, whose points are negative, and balloons still low on the screen. Among
        // the rest, the most valuable goes first.
        var seen = game.Balloons.Where(each => each is { IsPopped: false, Position.Y: > -3, Points: > 0 });
        if (seen.MaxBy(each => each.Points) is { } best)
            game.Tap(best.Position);
    }

    private static IEnumerable<float> StopWheel(Roulette game, Random random)
    {
        while (true)
        {
            yield return random.Between(0.5f, 1.5f);
            // Half of the stops wait until the angle is 20 or less, the others come at a random
            // moment.
            var isInTime = random.Next(2) == 0;
            while (isInTime && game.Angle > 20)
                yield return 0;
            game.Stop();
            // Waits for the next spin, so that the pause at the top of the loop is counted from
            // there.
            while (game.Wheel != Roulette.WheelState.Spinning)
                yield return 0;
        }
    }

    private static void LeaveAtTriple(RocketCrash game)
    {
        // Asked on every frame, as its interval is 0, so it leaves on the first one at 3 or more.
        // A rocket that crashes earlier is lost.
        if (game.Multiplier >= 3)
            game.CashOut();
    }

    private static void PopLargestGroup(MegaChain game)
    {
        // Skips its turn while a chain is still resolving. Among groups of equal size, the first
        // cell in AllCells wins.
        if (!game.IsResolving)
            game.Tap(MegaChain.PlaceOf(GemBoard.AllCells.MaxBy(cell => game.Board.ExpandGroup(cell).Count)));
    }

    private static ZirerAdventure NewAdventure()
    {
        var game = new ZirerAdventure();
        game.Choose(0);
        return game;
    }

    private static void Cheer(ZirerAdventure game)
    {
        // The ultimate takes the place of a cheer whenever the game grants it.
        if (!game.TryUltimate())
            game.Cheer();
    }

    private static void FireAtGoblin(GoblinPegs game)
    {
        if (game.Pegs.FirstOrDefault(peg => peg.IsGoblin) is { } goblin)
            game.Fire(goblin.Position);
    }

    /// <summary>Loses the safe chest from view once in ten times, and leaves after eight rounds.</summary>
    private static void FollowChest(MimicShuffle game, Random random)
    {
        // Deciding in round 8 means cashing out; in any earlier round Continue is tried first, and
        // a chest is picked only when it returns false.
        if (game is { Phase: MimicShuffle.RoundPhase.Deciding, Round: 8 })
            game.CashOut();
        else if (!game.Continue())
            game.Pick(game.Chests.First(chest => !chest.HoldsMimic || random.Next(10) == 0).Position);
    }

    /// <summary>Jumps in time but for one rock in ten.</summary>
    private static IEnumerable<float> JumpRocks(GoblinChase game, Random random)
    {
        while (true)
        {
            yield return 0; // the first rocks are laid by the first step
            // Takes the first rock ahead of the hero, which is the nearest as long as the list
            // runs from left to right.
            var rock = game.Rocks.First(each => each.X > game.Hero.X);
            var lead = rock.IsTall ? 0.45f : 0.25f;
            // A late jump keeps 0.3 of the lead: 0.135 s instead of 0.45 for a tall rock, 0.075 s
            // instead of 0.25 for a low one.
            lead *= random.Next(10) == 0 ? 0.3f : 1;
            // The lead is in seconds, so the distance grows with the speed: at a speed of 10, a
            // tall rock calls for the jump 0.9 + 4.5 = 5.4 away.
            while (rock.X - game.Hero.X - 0.9f > lead * game.Speed)
                yield return 0;
            game.Jump();
            yield return 0.25f;
            // A tall rock takes a second jump, a quarter of a second after the first.
            if (rock.IsTall)
                game.Jump();
            // Both must hold, landed and past the rock, or the next round could choose the same
            // rock or start from the air.
            while (game.Jumps > 0 || game.Hero.X < rock.X)
                yield return 0;
        }
    }

    private static IEnumerable<float> Smash(SmashDistance game, Random random)
    {
        // The aim is drawn once and checked per frame, so the tap comes on the first frame at or
        // beyond it. The same goes for the power below.
        var angle = random.Between(30, 50);
        while (game.Angle < angle)
            yield return 0;
        game.Tap();
        var power = random.Between(75, 99);
        while (game.Power < power)
            yield return 0;
        game.Tap();
        // As long as the time limit in Bot.Play, so no further act follows the two taps.
        yield return 900;
    }
}
