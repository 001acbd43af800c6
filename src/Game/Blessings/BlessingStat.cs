/*
 * Feeds the blessings into the player's stats. Attack and HP have a field of their own that is
 * overwritten, while gold and items add to a shared modifier.
 */
namespace Game;

public sealed class BlessingStat : PStatCalculator
{
    public override void SumTempStat(PlayerStats stats)
    {
        var blessings = BlessManager.Instance;
        stats.GetStat<MainStat>(StatString.AttackPower).Blessing = ShareOf(blessings.Attack);
        stats.GetStat<MainStat>(StatString.MaxHp).Blessing = ShareOf(blessings.Durability);
        stats.GetStat(StatString.GoldAmount).TempModifier += ShareOf(blessings.Gold);
        stats.GetStat(StatString.ItemP).TempModifier += ShareOf(blessings.Items);
    }

    /// <summary>
    /// A percent of 25 becomes 0.25; an inactive blessing gives 0.
    /// </summary>
    private static float ShareOf(Blessing blessing) => blessing.IsActive ? blessing.Percent * 0.01f : 0;
}
