using static Game.Define.Tutorial;

namespace Game.Battle;

/// <summary>Where the guide points when a challenge begins.</summary>
internal static class StageGuide
{
    public static readonly GuideRow[] Challenged =
    [
        new([ClearStage1_1], Done: false, () => Guide.Ping(GuideTarget.FirstSkill, delay: 2)),
    ];
}
