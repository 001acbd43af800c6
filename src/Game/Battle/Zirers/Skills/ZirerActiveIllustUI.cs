/*
 * Shows a timed panel with the picture, name and skill of a casting companion. PlaySequence fills
 * the panel and sets the end time, and OnUpdate derives both the fade and the hiding from the time
 * left. A cleared or paused stage only moves that end time forward, so the same fade closes the
 * panel early.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The cut-in that shows who casts what. A newer one replaces it.</summary>
public sealed class ZirerActiveIllustUI : Singleton<ZirerActiveIllustUI>
{
    private const float Seconds = 3;
    private const float FadeSeconds = 0.25f;

    private static readonly Vector2 BesideMeter = new(300, 0);

    [Wired]
    private DamageMeter damageMeter = null!;

    [Wired]
    private Group panel = null!;

    [Wired]
    private Image rays = null!;

    [Wired]
    private ZirerIllustLoader illust = null!;

    [Wired]
    private Label zirerName = null!,
        skillName = null!;

    private double end;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Cleared, FadeOut, this); // the sign of a won stage drops there
        GlobalEventModule.AddEvent(StageEvent.Paused, FadeOut, this);
    }

    public void PlaySequence(int number)
    {
        if (!SettingPopup.IsOnZirerSkillIllust)
            return;
        panel.Object.SetActive(false); // starts its motions anew
        panel.Object.Get<Box>()!.Place = damageMeter.IsOpen ? BesideMeter : Vector2.Zero;
        illust.Load(number);
        rays.Color = zirerName.Color = ZirerImageDataSO.GetElementColor(ZirerDatabase.GetZirerType(number));
        zirerName.Text = Zirers.ZirerName(number);
        skillName.Text = ZirerSkillTexts.ActiveName(number);
        end = Time.Now + Seconds;
        panel.Object.SetActive(true);
    }

    /// <summary>
    /// Min keeps an end that is already nearer, so a second call cannot prolong the panel.
    /// </summary>
    private void FadeOut() => end = Math.Min(end, Time.Now + FadeSeconds);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!panel.Object.ActiveSelf)
            return;
        var left = (float)(end - Time.Now);
        // The smaller of time left and time shown sets the fade at both ends: with 2.9 seconds
        // left, 0.1 has passed and the alpha is 0.4. This relies on PlaySequence setting the end a
        // full Seconds ahead.
        panel.Alpha = Math.Clamp(Math.Min(left, Seconds - left) / FadeSeconds, 0, 1);
        panel.Object.SetActive(left > 0);
    }
}
