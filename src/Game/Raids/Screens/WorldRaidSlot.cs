using Engine;

namespace Game.Screens;

/// <summary>One of the bosses that take turns in a raid. Only the season's own can be fought.</summary>
public sealed class WorldRaidSlot : Component
{
    [Wired(".")]
    private RaidBossCard card = null!;

    [Wired]
    private Countdown timer = null!;

    [Wired]
    private SceneObject tryButton = null!,
        lockObj = null!;

    public void Show(RaidMode raid, int boss)
    {
        var isCurrent = boss == raid.Boss;
        var score =
            isCurrent ? raid.Score.Value
            : boss == raid.PrevBoss ? raid.PrevScore.Value
            : 0;
        card.Show(boss, score);
        tryButton.SetActive(isCurrent);
        lockObj.SetActive(!isCurrent);
        timer.Object.SetActive(isCurrent);
        timer.ShowSeason(raid);
    }
}
