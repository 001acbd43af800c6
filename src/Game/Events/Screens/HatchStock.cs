/*
 * Draws the stock of one material at each refresh of the page, and plays a gain when a claimed
 * mission has earned that material.
 */
using Engine;

namespace Game.Screens;

/// <summary>How much of one material the player owns.</summary>
public sealed class HatchStock : Component
{
    [Wired]
    private Image picture = null!;

    [Wired]
    private Label title = null!,
        owned = null!;

    [Wired]
    private Particles sparks = null!;

    public void Show(int material)
    {
        picture.Sprite = HatchingPage.IconOf(material);
        // Terms run through all eggs of one material before the next: with 3 eggs, material 1 and
        // egg index 2 give 1 * 3 + 2 = 5.
        title.Term = $"EventHatchingMaterial{material * Hatching.Eggs + Hatching.EggIndex}";
        owned.Number("{0}", Hatching.Owned(material));
    }

    public void PlayGain()
    {
        sparks.Play();
        picture.Object.Punch(0.35f, 0.35f, options: new(Clock: Clock.Real));
        SoundManager.PlayInterface("SFX/Reward");
    }
}
