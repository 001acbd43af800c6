using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The field's one chest and its three gifts, and which deaths leave them.</summary>
public sealed class Pickups : Singleton<Pickups>
{
    /// <summary>What falls beyond this share of the view's width lands there instead, to be seen.</summary>
    private const float LastViewX = 0.92f;

    /// <summary>From the monster, so that neither gift hides the other or the chest.</summary>
    private static readonly Vector2 GiftOffset = new(-0.8f, 0.3f);

    [Wired]
    public DropBossItem DropBoss { get; private set; } = null!;

    [Wired]
    public RewardDrop DropBox { get; private set; } = null!;

    [Wired]
    public RewardDrop DropZirer { get; private set; } = null!;

    [Wired]
    public RewardDrop DropCube { get; private set; } = null!;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, DropBoss.DeActive, this);
    }

    public void DropFrom(MonsterEntity dead)
    {
        if (dead.monster_Rank is Monster_rank.Elite or Monster_rank.Boss)
            DropFromLeader(dead.Object.Position);
        if (QuestManager.Instance.IsUnfinished(Tutorial.EarnZirerEgg) && !Guide.IsMarked(GuideMark.Nest))
            Guide.Mark(GuideMark.EggFound, isOn: true);
    }

    private void DropFromLeader(Vector2 at)
    {
        at.X = Math.Min(at.X, CameraController.FromView(new Vector2(LastViewX)).X);
        if (QuestManager.Instance.questType == Tutorial.ClearStage1_1 && Stages.Now == 0)
        {
            DropBox.Spawn(at + GiftOffset);
            DropZirer.Spawn(at + GiftOffset with { X = 2 * GiftOffset.X });
        }
        var isNewStage = Stages.Now == Stages.Cleared;
        if (isNewStage && StageManager.Instance.stageType == Stage_type.Main)
            DropBoss.PlayCloseBox(at);
    }
}
