namespace Gallery;

internal sealed class BattleSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new(
                "situations/battle with the menu open",
                game =>
                {
                    game.Seconds(2);
                    game.Tap("menu/expandMenuButton");
                }
            ),
            new(
                "situations/battle against a boss",
                game =>
                {
                    game.Tap("closeObj");
                    game.Tap("challengeModeButton");
                    game.Seconds(8);
                }
            ),
            new("situations/battle, change of scenery", game => game.Seconds(59.5f)),
        ];
}
