/*
 * Draws one skill button, either with a skill's picture or with a plus or lock sign. Cool is
 * called repeatedly with the time left and keeps the shade and the number. When cooling ends it
 * sets light to 1, and OnUpdate plays the flash by letting light run down to 0.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A skill in use. While it cools, a dark share goes round; when it is ready again, it lights up.</summary>
public sealed class SkillSlot : Component
{
    private const float LightSeconds = 0.45f;

    [Wired]
    private Image icon = null!,
        sign = null!,
        shade = null!,
        shine = null!;

    [Wired]
    private Label seconds = null!;

    [Wired(".")]
    private Button button = null!;
    private float light;
    private bool cools;

    public Signal Clicked => button.Clicked;

    public void ShowSkill(Sprite? picture)
    {
        icon.Sprite = picture;
        icon.Object.SetActive(true);
        sign.Object.SetActive(false);
    }

    public void ShowEmpty(bool isOpen)
    {
        sign.Sprite = Sprites.Get(isOpen ? "ui_menu_plus" : "ui_menu_icon_lock_01");
        icon.Object.SetActive(false);
        sign.Object.SetActive(true);
    }

    public void Cool(float left, float whole)
    {
        // Only the first call after cooling clears the shade and starts the flash. Later ones
        // return at once, so the flash is not restarted each frame.
        if (left <= 0)
        {
            if (!cools)
                return;
            cools = false;
            light = 1;
            shade.Fill = 0;
            seconds.Set("");
            return;
        }
        cools = true;
        shade.Fill = left / whole;
        seconds.Number("{0:1}", left);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (light <= 0)
            return;
        light = MathF.Max(0, light - Time.RealDelta / LightSeconds);
        icon.Flash = light * 0.8f;
        // The sine is 0 at both ends of the flash, so the icon starts and finishes at its normal
        // size and peaks at 1.16 halfway.
        icon.Object.LocalScale = new Vector2(1 + 0.16f * MathF.Sin(light * MathF.PI));
        shine.Color = shine.Color with { A = light };
    }
}
