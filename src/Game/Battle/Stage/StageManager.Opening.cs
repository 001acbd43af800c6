using Engine;

namespace Game.Battle;

// A new player's first moments: the field waits, then the castle rolls in behind a curtain.
public sealed partial class StageManager
{
    private const float OpeningCameraStartX = -10;
    private const float OpeningCameraSeconds = 3.5f;
    private const float OpeningRestSeconds = 0.5f;

    private static readonly CastleEntrance OpeningEntrance = new(StartX: -17, Seconds: 2.625f);

    /// <summary>Keeps the field empty until the next mode begins.</summary>
    public void WaitForOpening() =>
        Begin(
            Stage_type.Idle,
            _ =>
            {
                EmptyField();
                return Task.CompletedTask;
            }
        );

    /// <summary>Ends in idle farming, with the guided quests begun.</summary>
    public void PlayOpeningSequence() => Begin(Stage_type.Idle, Open);

    private async Task Open(CancellationToken ct)
    {
        EmptyField();
        var curtain = Templates.Create<OpeningCurtain>(nameof(OpeningCurtain));
        try
        {
            await curtain.Cover(ct);
            PopupManager.Instance.RequestHidePopupAll();
            StageRestart();
            await Task.WhenAll(
                curtain.Uncover(ct),
                Fade.CastleEnter(OpeningEntrance, ct),
                CameraController.Instance.MoveToTargetSmooth(OpeningCameraStartX, 0, OpeningCameraSeconds, ct)
            );
            await Frames.Delay(Clock.Game, OpeningRestSeconds, ct);
            FarmAtOnce();
        }
        finally
        {
            // Also when another mode cuts the opening short; that mode resets the field.
            curtain.Object.Destroy();
            if (!Object.Life.IsCancellationRequested && !App.Current.IsQuitting)
            {
                QVServerAction.Ins.funnel_boot_put("battle_view");
                QuestManager.Instance.FirstStart();
            }
        }
    }

    private void EmptyField()
    {
        CanChangeMode = false;
        Pause();
        SpawnManager.ClearAllStageMonsters();
    }
}
