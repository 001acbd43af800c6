/*
 * Stages shared interface parts outside their usual popups: the guide mask, the info bubble, the
 * control states and a long scroll list. Entries fetch the part from the running scene and call it
 * directly. The two guide samples make the same call on different buttons, to compare an ordinary
 * place with the right edge.
 */
using System.Numerics;
using Engine;
using Game;

namespace Gallery;

internal sealed class KitSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new(
                "situations/guide",
                game => GuideMaskController.Instance.Show(game.Get<MainGameButton>("equip"), new Vector2(2), 12)
            ),
            new(
                "kit/Bubble",
                game =>
                {
                    var bubble = game.Get<StatusInfoPanel>();
                    bubble.Open(bubble.StartPosition, Texts.Get("ConquestSpecial"), Texts.Get("ConquestCompanion"));
                }
            ),
            new("patterns/Controls", _ => ControlStates.Show()),
            new(
                "patterns/ScrollList",
                game =>
                {
                    game.Frames(2);
                    var list = game.Get<SampleDynamicScrollView>();
                    // Rows differ in length to try uneven heights: the sentence occurs 1 + i % 7 *
                    // 2 times, so once in row 7 and 13 times in row 6. Only the last of the 10,000
                    // rows passes true.
                    for (var i = 1; i <= 10_000; i++)
                        list.AddData(
                            new(
                                $"{i}. " + string.Concat(Enumerable.Repeat("Somebody wrote this row. ", 1 + i % 7 * 2))
                            ),
                            i == 10_000,
                            false
                        );
                    list.MoveIndexCentered(5_000);
                }
            ),
            new(
                "situations/guide at the right edge",
                game => GuideMaskController.Instance.Show(game.Get<MainGameButton>("territory"), new Vector2(2), 12)
            ),
        ];
}
