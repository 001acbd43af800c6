/*
 * Starts the player's stat set with its base values and full health, and answers whether a perk is
 * active from the slots of the current preset.
 */
namespace Game;

/// <summary>The stats of the archer and the castle. <see cref="StatManager"/> holds the player's.</summary>
public sealed class PlayerStats : CharacterStats
{
    public PlayerStats()
    {
        SetBaseValues(
            (StatString.MaxHp, 300),
            (StatString.AttackPower, 40),
            (StatString.Defense, 5),
            (StatString.AttackSpeed, 130),
            (StatString.CriticalP, 0.1),
            (StatString.CriticalD, 1.2),
            (StatString.SCriticalD, 1.2),
            (StatString.ECriticalP, 0.05),
            (StatString.ECriticalD, 1.2),
            (StatString.EAttackSpeed, 1),
            (StatString.DPenetration, 10),
            (StatString.IdleWaveDelay, 5)
        );
        // MaxHp is read only once the base values stand, so the health starts at that maximum.
        hp = MaxHp;
    }

    public override bool HasPerk(int perk) => Perks.CheckEquipPerk(perk);
}
