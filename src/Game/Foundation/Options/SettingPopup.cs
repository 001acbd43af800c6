/*
 * Forwards to the shared Options instance and keeps no state, so a change made through either
 * class shows in both.
 */
namespace Game;

/// <summary>The options under the names that battle, popups and mini-games use.</summary>
public static class SettingPopup
{
    /// <summary>
    /// Also false while OffEffect or OffEveryEffect suspends the effect, even if the player's saved
    /// choice is on.
    /// </summary>
    public static bool IsOnZirerSkillIllust => IsOn(Option.ZirerSkillIllust);
    public static bool IsOnDamageText => IsOn(Option.DamageText);
    public static bool IsOnPlayerAtkEffect => IsOn(Option.PlayerAtkEffect);
    public static bool IsOnZirerMuzzleEffect => IsOn(Option.ZirerMuzzleEffect);
    public static bool IsOnZirerArrowEffect => IsOn(Option.ZirerArrowEffect);
    public static bool IsOnZirerHitEffect => IsOn(Option.ZirerHitEffect);
    public static bool IsOnStatusEffect => IsOn(Option.StatusEffect);
    public static bool IsOnMonsterAtkEffect => IsOn(Option.MonsterAtkEffect);
    public static bool IsMonsterDeadEffect => IsOn(Option.MonsterDeadEffect);
    public static bool IsOnDropItemEffect => IsOn(Option.DropItemEffect);

    public static void OffEveryEffect() => Options.Ins.OffEveryEffect();

    /// <summary>
    /// Rereads the saved choices: if DamageText was saved as off, IsOnDamageText stays false after
    /// this call.
    /// </summary>
    public static void OnEveryEffect() => Options.Ins.OnEveryEffect();

    public static void EveryOptions_Off() => OffEveryEffect();

    public static void EveryOptions_On() => OnEveryEffect();

    /// <summary>
    /// Overwrites the saved choices, which the Off and On pair above leaves untouched.
    /// </summary>
    public static void InitEffect() => Options.Ins.InitEffect();

    private static bool IsOn(Option option) => Options.Ins.IsOn(option);
}
