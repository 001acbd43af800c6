/*
 * Stages dungeon lobbies, sweeps, results and fights as gallery pictures. Lobby and sweep samples
 * go through OpenLobby and then tap on from there, while the trial result opens directly. Fight
 * samples skip the lobby: they enter the battle, wait for the leader if one is wanted, and then
 * step frames while Strengthen keeps the monsters alive.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class DungeonSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            .. Dungeons.All.Select(dungeon => new Sample(
                $"popups/DungeonPopup, {dungeon.Kind}",
                game => OpenLobby(game, dungeon)
            )
            {
                Player = Players.Veteran,
            }),
            new(
                "popups/DungeonPopup, sweep",
                game =>
                {
                    OpenLobby(game, Dungeons.Trial);
                    game.Tap("sweepButton");
                    game.Seconds(0.5f);
                    game.Tap("runs/most");
                }
            ),
            new(
                "popups/DungeonPopup, sweep of the mine",
                game =>
                {
                    // Passes are paid in before the lobby opens, so that the sweep has runs to
                    // choose from.
                    Rewards.Pay(new Reward(MoneyVisualType.MinePass, 999));
                    OpenLobby(game, Dungeons.Mine);
                    // Asks for one below Cleared: with 10 cleared, the list is told to select 9.
                    game.Get<Game.Screens.FloorList>().Select(Dungeons.Mine.Cleared - 1);
                    game.Tap("sweepButton");
                    game.Seconds(0.5f);
                    game.Tap("runs/most");
                }
            )
            {
                Player = Players.Veteran,
            },
            new(
                "popups/DungeonResultPopup",
                game =>
                {
                    OpenLobby(game, Dungeons.Front);
                    Dungeons.TriesNextFloor = true;
                    Open(game, Dungeons.Front.Win(7)!);
                }
            )
            {
                Seconds = 0.2f,
            },
            new("popups/DungeonResultPopup, trial", game => Open(game, Dungeons.Trial.Finish(31, 1)!)),
            Fight(Dungeons.Infiltration, "troop", seconds: 9),
            Fight(Dungeons.Infiltration, "leader", seconds: 7, leader: true),
            Fight(Dungeons.Front, "troop", seconds: 9),
            Fight(Dungeons.Front, "leader", seconds: 7, leader: true),
            Fight(Dungeons.Bounty, "chase", seconds: 6),
            Fight(Dungeons.Mine, "turtle", seconds: 8),
            Fight(Dungeons.Trial, "crowd", seconds: 16),
            Fight(Dungeons.Wyvern, "wyvern", seconds: 13),
            Fight(Dungeons.SpiritLand, "guardian", seconds: 12),
        ];

    private static void OpenLobby(TestGame game, Dungeon dungeon)
    {
        // Set ahead of the popup, because Samples opens a lobby for everything in Dungeons.All,
        // whatever the settings held before.
        QVGameSetting.Ins.i_spirit_land_open = 1;
        Open(game, new DungeonPopupArgs(dungeon));
    }

    // Everybody survives, so that every picture has its monsters.
    private static Sample Fight(Dungeon dungeon, string what, float seconds, bool leader = false) =>
        new(
            $"situations/dungeon {dungeon.Kind}, {what}",
            game =>
            {
                Battlefield.Instance.castle.Entity.Invincibility = true;
                // Only a FloorDungeon has a next floor; other kinds are entered with 0.
                DungeonBattle.Enter(dungeon, dungeon is FloorDungeon floors ? floors.NextFloor : 0);
                // The pattern matches only when exactly one monster lives and it is a boss, so a
                // leader still among its troop doesn't end the wait.
                if (leader)
                    game.Until(() => Monsters.Living is [{ isBoss: true }], limit: 60);
                for (var frame = 0; frame < seconds * 60; frame++)
                {
                    // Repeated before each step, because monsters that spawn during the fight
                    // arrive with their own health. For 9 seconds the loop makes 540 steps.
                    Monsters.Living.ForEach(Strengthen);
                    game.Frames();
                }
            }
        )
        {
            // The loop above has already played the fight, and any further time would pass without
            // Strengthen.
            Seconds = 0,
        };

    private static void Strengthen(Enemy enemy)
    {
        var stats = enemy.monsterEntity.Stats;
        // The inner assignment runs first: the maximum becomes 1e30, then the current health gets
        // the same number, so the monster counts as unhurt.
        stats.hp = stats.GetStat(StatString.MaxHp).Value = 1e30;
    }
}
