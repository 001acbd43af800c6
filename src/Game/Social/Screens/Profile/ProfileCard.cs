/*
 * Keeps the player's own card up to date on the battle screen. OnStart subscribes to the saved
 * values it shows and to changes of the texts, and Show or ShowExperience then refills the labels.
 * OnUpdate moves the experience bar towards progress and polls the rank, which has no subscription
 * here.
 */
using Engine;

namespace Game.Screens;

/// <summary>The player's portrait, name, level, experience, battle power and rank on the battle screen.</summary>
public sealed class ProfileCard : Component
{
    private const float FillPerSecond = 4;

    [Wired]
    private ProfilePortrait ownPortrait = null!;

    [Wired]
    private Label playerName = null!,
        level = null!,
        power = null!,
        rank = null!;

    [Wired]
    private Slider experience = null!;

    [Wired("experience/text")]
    private Label percent = null!;

    /// <summary>
    /// The value that the bar is heading for, as a share of 1.
    /// </summary>
    private float progress;

    public override void OnStart()
    {
        base.OnStart();
        var data = DB_PlayerGameData.Ins;
        data.playerExp.reporter.Add(_ => ShowExperience(), this);
        data.powerPoint.reporter.Add(_ => Show(), this);
        data.nickname.reporter.Add(_ => Show(), this);
        DB_PrefInt[] cells =
        [
            data.playerLevel,
            data.playerGender,
            data.equippedProfileCharKey,
            data.equippedProfileFrameKey,
        ];
        foreach (var cell in cells)
            cell.reporter.Add(_ => Show(), this);
        Texts.Changed.Add(Show, this);
        GlobalEventModule.AddEvent(LevelEvent.LevelGained, Celebrate, this);
        Show();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // At 60 frames a second this is 4 / 60, about 0.07 of the remaining way. The cap keeps a
        // frame longer than 0.25 seconds from overshooting.
        var share = MathF.Min(1, FillPerSecond * Time.RealDelta);
        // The bar glides up but drops at once: from 0.9 to a progress of 0.1, as after a level up,
        // it doesn't run backwards.
        experience.Value = progress < experience.Value ? progress : float.Lerp(experience.Value, progress, share);
        // Without a rank above 0 the label keeps what it has.
        if (Profiles.OwnStageRank is > 0 and var place)
            rank.Number("{0:0}", place);
    }

    private void Show()
    {
        ownPortrait.ShowOwn();
        playerName.Text = DB_PlayerGameData.Ins.nickname.Value;
        level.Text = LevelText.Of(PlayerLevel.Level);
        power.Short(DB_PlayerGameData.Ins.powerPoint.Value);
        ShowExperience();
    }

    private void ShowExperience()
    {
        // The text takes the new value at once, while the bar follows in OnUpdate.
        progress = PlayerLevel.Progress;
        percent.Number("{0:2}%", progress * 100);
    }

    private void Celebrate()
    {
        level.Object.Punch(0.25f, 0.6f);
        SoundManager.Instance.Play("SFX/LevelUp", Define.Sound.BattleEffect);
    }
}
