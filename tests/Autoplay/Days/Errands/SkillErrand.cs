namespace Autoplay;

/// <summary>
/// Raises and equips the skills. Once there are several presets, the latest skills go into the newest one, and the
/// fights show which is best.
/// </summary>
internal sealed class SkillErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        var usual = Data.skillPreset.Value;
        var newest = OpenPresets.Last();
        Choose(newest);
        if (Open("popupButtonController/skill"))
        {
            Click("levelAllButton");
            Click("autoEquipButton");
        }
        Choose(usual);
    }
}
