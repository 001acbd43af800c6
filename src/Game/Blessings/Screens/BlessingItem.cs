/*
 * Draws one blessing and hands its button presses on to it. Show binds the blessing and subscribes
 * once. From then on Refresh redraws everything after an announced change or a new day, while a
 * changed kill counter redraws only what ShowKills covers. LevelUp calls no redraw itself, since
 * the blessing announces its new level.
 */
using Engine;

namespace Game.Screens;

/// <summary>One blessing: its effect, its time or the advertisement that starts it, and its next level.</summary>
public sealed class BlessingItem : Component
{
    private const int AdsPerDay = DB_PlayerGameData.BuffAdWatchCount;

    [Wired]
    private Image picture = null!;

    [Wired]
    private Label level = null!,
        effect = null!,
        adCount = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired("gauge/text")]
    private Label kills = null!;

    [Wired]
    private PushButton adButton = null!,
        levelButton = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private SceneObject light = null!,
        timer = null!,
        permanentMark = null!;

    [Wired]
    private Particles sparks = null!;
    private Blessing blessing = null!;

    public void Show(Blessing shown)
    {
        // Null only before the first call, so that opening the popup again does not subscribe
        // twice. The kill counter watched is that of the first blessing, so an item has to keep
        // the same one.
        if (blessing == null)
        {
            shown.Kills.reporter.Add(_ => ShowKills(), this);
            GlobalEventModule.AddEvent(BlessingEvent.Changed, Refresh, this);
            GlobalEventModule.AddEvent(Every.Day, Refresh, this);
        }
        // Must come before Refresh, which reads the field.
        blessing = shown;
        Refresh();
    }

    public void WatchAd() => blessing.StartByAd();

    public void LevelUp()
    {
        if (!blessing.LevelUp())
            return;
        sparks.Play();
        picture.Object.Punch(0.25f, 0.35f, options: new(Clock: Clock.Real));
        SoundManager.PlayInterface("SFX/LevelUp");
    }

    private void Refresh()
    {
        picture.Sprite = blessing.Row.Icon;
        picture.Color = Color.White.Fade(blessing.IsActive ? 1 : 0.7f);
        light.SetActive(blessing.IsActive);
        level.Number(Texts.Get("LevelShort"), blessing.Level);
        effect.Text =
            $"{Texts.Get(blessing.Row.Name)} <color=inkRise>+{NumberText.Percent(blessing.Percent, 1)}</color>";
        permanentMark.SetActive(Blessing.IsPermanent);
        timer.SetActive(blessing.IsActive && !Blessing.IsPermanent);
        // Passed as a function, because the seconds left change with the clock and no event tells
        // of it.
        timeLeft.Show(() => blessing.SecondsLeft);
        adButton.Object.SetActive(!blessing.IsActive);
        adButton.IsOff = !blessing.CanStart;
        adButton.HasBadge = blessing.CanStart;
        adCount.Object.SetActive(!blessing.IsActive);
        // Counts down: it shows the advertisements still left today, not those watched.
        adCount.Number("({0} / {1})", AdsPerDay - blessing.AdsToday, AdsPerDay);
        adCount.Color = blessing.AdsToday < AdsPerDay ? Palette.Ink : Palette.InkRed;
        ShowKills();
    }

    private void ShowKills()
    {
        // Kills counted while the item is hidden cost no redraw; the next call made while it is
        // visible reads the counter afresh.
        if (!Object.Active)
            return;
        var isMax = blessing.Level >= Blessing.MaxLevel;
        if (isMax)
            kills.Text = Texts.Get("BlessingMaxLevel");
        else
            kills.Number("{0:,} / {1:,}", blessing.Kills.Value, blessing.KillsNeeded);
        // The cast comes before the division, as whole numbers would give 0 until the gauge is
        // full.
        gauge.Value = isMax ? 1 : (float)blessing.Kills.Value / blessing.KillsNeeded;
        levelButton.HasBadge = blessing.CanLevelUp;
        // Null leaves nothing to refuse. Otherwise the reason depends on whether the level is at
        // its maximum or kills are lacking.
        levelButton.RefuseBecause(blessing.CanLevelUp ? null : Texts.Get(isMax ? "BuffMaxLevel" : "NotEnoughEXP"));
    }
}
