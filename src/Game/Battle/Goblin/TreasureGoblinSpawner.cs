/*
 * Decides each frame whether the goblin is out. While it is out, due for its first claim or not
 * claimable, the interval is held at its full length; otherwise it runs down in the allowed
 * stages.
 */
using Engine;

namespace Game.Battle;

/// <summary>Sends the treasure goblin into the ordinary stages, a full interval after the last one has left.</summary>
public sealed class TreasureGoblinSpawner : Component
{
    private const float IntervalSeconds = 420;

    [Wired]
    private SceneObject treasureGoblin = null!;
    private float secondsLeft = IntervalSeconds;

    public override void OnUpdate()
    {
        base.OnUpdate();
        var isAllowed = StageManager.Instance.stageType is Stage_type.Main or Stage_type.Idle;
        if (!GoblinRewards.CanClaim || GoblinRewards.IsFirstDue || treasureGoblin.ActiveSelf)
        {
            // This also withdraws a visiting goblin when the stage changes to another type.
            treasureGoblin.SetActive(isAllowed && GoblinRewards.CanClaim);
            secondsLeft = IntervalSeconds;
        }
        else if (isAllowed && (secondsLeft -= Time.Delta) <= 0)
        {
            // Needed for the skipping player, whose goblin never appears to reset the interval.
            secondsLeft = IntervalSeconds;
            Spawn();
        }
    }

    private void Spawn()
    {
        if (DB_PlayerGameData.Ins.skipTreasureGoblin.Value == 1)
            GoblinRewards.Pay(withExtras: QVAds.AreRemoved);
        else
            treasureGoblin.SetActive(true);
    }
}
