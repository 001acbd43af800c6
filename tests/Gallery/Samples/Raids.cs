/*
 * Shows the raid popups, the result of a raid and two moments of a raid fight. Popup and Result
 * prepare settings, rankings or a finished run and then open a popup, while Fight enters a real
 * RaidBattle and plays until a condition on the boss holds. All of them write to global state
 * before the screen that reads it appears.
 */
using Game;
using Game.Battle;
using Protocol;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class RaidSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Popup(CompetitionPopup, "open raids"),
            Popup(RaidPopup, "in season"),
            Popup(TrialRaidPopup, "in season"),
            Popup(RaidPopup, "tiers", "rewardsButton"),
            Popup(TrialRaidPopup, "ranks", "rewardsButton", "rankTab"),
            Popup(TrialRaidShopPopup, "purchase", "card3/card/buyButton"),
            Result("popups/RaidResultPopup", isRecord: false),
            Result("popups/RaidResultPopup, new record", isRecord: true),
            Fight("begins", boss: 0, _ => true),
            Fight("charge", boss: 1, head => head.IsExposed),
        ];

    private static Sample Popup(GameScenePopupIndex popup, string name, params string[] taps) =>
        new(
            $"popups/{popup}, {name}",
            game =>
            {
                // The settings for both raids are written whichever popup is asked for, so one
                // setup serves all the raid popups.
                var settings = QVGameSetting.Ins;
                settings.i_world_raid_open = settings.i_trial_world_raid_open = 1;
                settings.i_raid_monster_num = 2;
                settings.i_raid_prev_monster_num = 1;
                settings.i_trial_raid_monster_num = 5;
                settings.i_trial_raid_prev_monster_num = 3;
                RaidMode.World.LastPaidRung.Value = 2;
                // Every raid board gets the same three rows. The player's own rank of 4 falls just
                // below them, so it is not among the rows.
                foreach (var board in Boards.All.Where(Boards.IsRaid))
                    Rankings.Instance.SetRankingList(board, TopThree, ownRank: 4);
                Open(game, popup);
                // Taps run in the given order, since a later control may appear only after an
                // earlier one: rankTab is tapped after rewardsButton.
                foreach (var tap in taps)
                    game.Tap(tap);
            }
        );

    private static RankingData[] TopThree =>
        [
            new(1, "Wrenna", 11.4, 0, 1, 2, Gender.Female),
            new(2, "OldThorn", 10.9, 0, 1, 3, Gender.Male),
            new(3, "Pip", 9.2, 0, 2, 4, Gender.Female),
        ];

    private static Sample Result(string name, bool isRecord) =>
        new(
            name,
            game =>
            {
                var run = new RaidRun(RaidMode.World, Boss: 1, Season: 0);
                run.Score.Add(BigNumber.FromDouble(4.2e7));
                // The stored score decides the case. For a record it equals the run's own total
                // damage; otherwise it is 9.7e7, well above the 4.2e7 added to the run.
                run.Raid.Score.Value = (isRecord ? run.Score.TotalDamage : BigNumber.FromDouble(9.7e7)).ToFloat();
                Open(game, new RaidResultPopupArgs(run));
            }
        )
        {
            Seconds = 0.3f,
        };

    private static Sample Fight(string name, int boss, Func<RaidMonsterBone, bool> moment) =>
        new(
            $"situations/Raid, {name}",
            game =>
            {
                game.Frames();
                // The castle is made invincible before the battle is entered, so the fight cannot
                // be lost while waiting for the moment.
                Battlefield.Instance.castle.Entity.Invincibility = true;
                var battle = new RaidBattle(new RaidRun(RaidMode.World, boss, Season: 0));
                StageManager.Instance.Enter(battle);
                // Bones is empty until the boss has appeared, and Bones[0] is read below, so this
                // wait has to come first.
                game.Until(() => battle.Bones.Count > 0, 15);
                game.Tap("part2");
                game.Until(() => moment(battle.Bones[0]), 15);
            }
        )
        {
            Seconds = 0.7f,
        };
}
