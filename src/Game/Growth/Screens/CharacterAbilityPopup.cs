/*
 * Lets the player switch between potential presets and reroll the lines of the one in force.
 * Redraw takes everything from ArcherPotential, so a tab is marked as chosen only after the preset
 * has really changed.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The archer's potential with its presets.</summary>
public sealed class CharacterAbilityPopup : CharacterPage
{
    private const int ThirdPreset = 2;

    [Wired]
    private UITab[] presetTab = null!;

    [Wired]
    private RerollPanel panel = null!;

    public override void OnWake()
    {
        base.OnWake();
        OnChoice(presetTab, ChangePreset);
    }

    protected override void Redraw()
    {
        // Indexes start at 0, so the third tab opens once at least three presets are open; a null
        // reason means no lock.
        presetTab[ThirdPreset]
            .LockBecause(
                ArcherPotential.OpenPresets > ThirdPreset ? null : JobTexts.OpensWith(Jobs.TierOfPreset(ThirdPreset))
            );
        presetTab[^1].LockBecause(Texts.Get("Developing"));
        ShowChoice(presetTab, ArcherPotential.Preset);

        var reroll = ArcherPotential.CreateReroll();
        reroll.Rolled.Add(StageManager.NotifyFormationChanged);
        panel.Show(reroll, reroll.Lines.Count, line => JobTexts.OpensWith(line + 1), line => Jobs.IconOf(line + 1));
    }

    private void ChangePreset(int preset)
    {
        if (preset == ArcherPotential.Preset)
            return;
        // Closing the targets and redrawing belong inside the callback, because they must follow
        // the change of preset.
        StageManager.ActOutsideFight(() =>
        {
            ArcherPotential.ChangePreset(preset);
            panel.CloseTargets();
            Invalidate();
        });
    }
}
