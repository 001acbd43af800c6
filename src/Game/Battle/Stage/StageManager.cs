using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>Knows which kind of fight runs.</summary>
public sealed class StageManager : Singleton<StageManager>
{
    public Stage_type stageType { get; private set; } = Stage_type.Idle;
    public Sp_stage_type sp_Stage_Type { get; private set; }

    /// <summary>Kills since the fight began or, in idle farming, since the last elite.</summary>
    public int now_monster_kill { get; private set; }

    /// <summary>A transition runs: nothing spawns, and the castle cannot fall.</summary>
    public bool IsFading { get; private set; }

    public bool IsInDungeonStage =>
        sp_Stage_Type
            is not (
                Sp_stage_type.Null
                or Sp_stage_type.World_boss
                or Sp_stage_type.Mission
                or Sp_stage_type.Sky_castle
            );
    public bool IsInBossStage => stageType is Stage_type.Main or Stage_type.Boss;

    public static void NotifyFormationChanged() => GlobalEventModule.EmitEvent(StageEvent.FormationChanged);

    /// <summary>Asks whether to leave the running fight for a change of formation.</summary>
    /// <returns>False when the caller may act at once; true when <paramref name="action"/> runs after a yes.</returns>
    public bool ConfirmStageCancel(
        Action? action,
        string messageKey = "PopupGuidanceInfoBoss",
        bool notifyFormationChanged = true
    )
    {
        if (Stages.IsAutoChallengeMode || !(IsInDungeonStage || IsInBossStage))
        {
            if (notifyFormationChanged)
                NotifyFormationChanged();
            return false;
        }
        UIPopUp.MakePopUp_OK_CANCEL(
            Texts.Get("PopupGuidance"),
            Texts.Get(messageKey),
            () =>
            {
                GiveUp();
                action?.Invoke();
            }
        );
        return true;
    }

    /// <summary>Called at every monster's death.</summary>
    public void CountKill() => now_monster_kill++;

    /// <summary>Called when the castle falls.</summary>
    public void FailAndRestart()
    {
        GlobalEventModule.EmitEvent(StageEvent.CastleFell);
        GiveUp();
    }

    public void GiveUp()
    {
        (stageType, sp_Stage_Type) = (Stage_type.Idle, Sp_stage_type.Null);
        GlobalEventModule.EmitEvent(StageEvent.ModeChanged);
    }
}
