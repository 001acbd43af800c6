namespace Autoplay;

/// <summary>Raises and equips the skills, and trains the spirit.</summary>
internal sealed class SkillErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (Open("popupButtonController/skill"))
            ClickEach("levelAllButton", "autoEquipButton");
        if (Open("baseMenuList/growth", "fightingTab"))
            Hold("levelUpButton");
    }
}
