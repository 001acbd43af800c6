using Engine;

namespace Game.Battle;

/// <summary>The names of companions' skills and passives, and descriptions put together from their rows.</summary>
public static class ZirerSkillTexts
{
    public static string ActiveName(int number) => Texts.Get($"ZirerActiveName{ZirerDatabase.GetGroupNumber(number)}");

    public static string ActiveDescription(int number) =>
        ZirerActiveSkillDB.Of(number) is { } skill
            ? Phrases.Sentences(skill.Describe(number).Append(Texts.Format("ZirerCooldown", skill.CoolTime)))
            : Texts.Get("ZirerActiveInfo");

    public static string PassiveName(int number) =>
        Texts.Get(
            ZirerPassiveSkillDataSO.IsCommon(number)
                ? "Passive"
                : $"ZirerPassiveName{ZirerDatabase.GetGroupNumber(number)}"
        );

    public static string PassiveDescription(int number) =>
        Phrases.Sentences(ZirerPassiveSkillDataSO.Of(number).SelectMany(effect => effect.Describe(number)));

    /// <summary>What a power of the companion's skill comes to in the fight.</summary>
    internal static int Percent(int number, float power) =>
        ZirerPowers.InPercent(ZirerPowers.GetZirerActiveSkillPower(number, power));
}
