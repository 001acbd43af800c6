/*
 * Stages the conquest popup and its battles as gallery pictures. Samples pairs names with setup
 * steps that run only once a game is handed to them; Battle builds the entries that skip the popup
 * and start a fight on a node directly.
 */
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class ConquestSamples : SampleSet
{
    private const GameScenePopupIndex Map = GameScenePopupIndex.ConquestPopup;

    public override IEnumerable<Sample> Samples =>
        [
            Tapped(Map, ", camp", Players.Midway, "page0/node16/button"),
            Tapped(Map, ", cleared loot", Players.Midway, "page0/node12/button"),
            Tapped(Map, ", frost", Players.Midway, "mapTab1", "page1/node5/button"),
            Tapped(Map, ", embers", Players.Midway, "mapTab2"),
            new("popups/ConquestPopup, won", game => Open(game, new ConquestPopupArgs(Conquest.Nodes[12]))),
            new("popups/ConquestPopup, locked", game => Open(game, Map)) { Player = Players.Fresh },
            Battle("fort", 160),
            Battle("mine", 85),
            Battle("ruin", 163),
            Battle("keep", 159),
        ];

    private static Sample Battle(string name, int node) =>
        new(
            $"situations/Conquest battle, {name}",
            game =>
            {
                game.Frames();
                // Set before the battle starts, so that the castle can't fall while the fade is
                // awaited.
                Battlefield.Instance.castle.Entity.Invincibility = true;
                ConquestBattle.Start(Conquest.Nodes[node]);
                // The picture would otherwise be taken through the fade.
                game.Until(() => !StageManager.Instance.IsFading);
            }
        );
}
