using static Game.Define.Tutorial;

namespace Game.Battle;

/// <summary>Where the guide points when a challenge begins or is given up.</summary>
internal static class StageGuide
{
    public static readonly GuideRow[] Challenged =
    [
        new([ClearStage1_1], Done: false, () => Guide.Ping(GuideTarget.FirstSkill, delay: 2)),
        new([ClearStage1_2, ClearStage1_4], Done: false, Guide.HidePing),
    ];

    // csharpier-ignore
    public static readonly GuideRow[] GivenUp =
    [
        new(
            [ClearStage1_1, ClearStage1_4, ClearStage1_6, ClearStage1_8, ClearStage1_10, ClearStage1_12, ClearStage1_14,
                ClearStage1_16],
            Done: false,
            () => Guide.Ping(GuideTarget.Challenge)
        ),
    ];
}
