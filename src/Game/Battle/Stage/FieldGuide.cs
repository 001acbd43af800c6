using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>What happens on the field when a quest begins.</summary>
internal sealed class FieldGuide : Starter
{
    private static readonly GuideRow[] Started =
    [
        new([Tutorial.KillMonster2, Tutorial.ClearStage1_18], Done: null, () => FeverSystem.Instance.ForceFeverStart()),
        new([Tutorial.ClaimAdsReward], Done: null, GoblinRewards.Unlock),
        new([Tutorial.ClaimAdsReward], Done: false, () => Guide.Ping(GuideTarget.Goblin)),
    ];

    public override void Begin(SceneObject life) => QuestManager.Instance.Started.Add(_ => Guide.React(Started), life);
}
