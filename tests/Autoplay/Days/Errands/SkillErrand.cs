using Game;

namespace Autoplay;

/// <summary>
/// Raises and equips the skills. Once there are several presets, the latest skills go into the newest one, and the
/// fights show which is best.
/// </summary>
internal sealed class SkillErrand(Hand hand) : Errand(hand)
{
    // The button that equips skills takes those of the highest numbers. After a promotion these are weaker than the
    // ones raised for months, until they have reached the same upgrades.
    private static bool AreLatestRaised
    {
        get
        {
            var owned = Enumerable
                .Range(1, DB_PlayerGameData.skillCount)
                .Select(SkillLevels.Level)
                .Where(level => level >= 0);
            var worn = SkillSlots.Current.Where(slot => slot.Value > 0).Select(slot => SkillLevels.Level(slot.Value));
            return owned.TakeLast(DB_PlayerGameData.skillSlotCount).DefaultIfEmpty().Min()
                >= Math.Min(worn.DefaultIfEmpty().Min(), SkillLevels.SecondUpgradeLevel);
        }
    }

    protected override void Do()
    {
        var usual = Data.skillPreset.Value;
        var newest = OpenPresets.Last();
        Choose(newest);
        if (Open("popupButtonController/skill"))
        {
            Click("levelAllButton");
            if (newest > 0 || SkillSlots.CheckSkillEmpty() || AreLatestRaised)
                Click("autoEquipButton");
        }
        Choose(usual);
    }
}
