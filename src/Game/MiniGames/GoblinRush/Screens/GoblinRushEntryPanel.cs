using Engine;
using static Game.GoblinRushService;

namespace Game.Screens;

/// <summary>The goblin rush's tent on the fairground, with today's free attempts.</summary>
public sealed class GoblinRushEntryPanel : Component
{
    [Wired]
    private Label attemptsText = null!;

    public override void OnWake()
    {
        base.OnWake();
        Watch(Refresh, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    private void Refresh() =>
        attemptsText.Text = Texts.Format("GoblinRushAttempts", FreeAttemptsLeft, DailyFreeAttempts);
}
