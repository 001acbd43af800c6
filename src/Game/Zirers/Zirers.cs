using Engine;

namespace Game;

public enum ZirerEvent
{
    Received,
}

/// <summary>
/// The player's collection of companions: their names, grants, and what the party adds to battle power.
/// </summary>
public static class Zirers
{
    private const double PowerPerAwakening = 0.02;
    private static readonly double[] PowerByRank = [1, 1, 1.25, 1.32, 1.4];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>All ranks of a species share one name.</summary>
    public static string ZirerName(int number) => Texts.Get(NameTerm(number));

    public static string NameTerm(int number) => $"ZirerSpecies{ZirerDatabase.GetGroupNumber(number):00}";

    /// <summary>The title that stands beside the name.</summary>
    public static string ZirerNick(int species) => Texts.Get($"ZirerTitle{species:00}");

    public static string AttackTypeName(int number) =>
        Texts.Get(ZirerDatabase.IsMeleeZirer(number) ? "AttackTypeMelee" : "AttackTypeRange");

    public static string ZirerStory(int number) => Texts.Get($"ZirerStory{ZirerDatabase.GetGroupNumber(number)}");

    /// <summary>Told from the fight's own numbers.</summary>
    public static string GetNormalAtkDescription(int number)
    {
        var attack = ZirerPowers.GetZirerNormalAttackData(number);
        var term = attack switch
        {
            { Delivery: ZirerDelivery.Chain } => "ZirerAttackChain",
            { Range: ZirerHitRange.Pierce } => "ZirerAttackPierce",
            { FliesOn: true } => "ZirerAttackTwice",
            { Count: > 1 } => "ZirerAttackShots",
            { Range: ZirerHitRange.Area } => "ZirerAttackArea",
            _ => "ZirerAttackSingle",
        };
        var power = ZirerPowers.InPercent(ZirerPowers.GetZirerNormalAtkPower(number));
        var subPower = ZirerPowers.InPercent(ZirerPowers.GetZirerSubAtkPower(number));
        var text = Texts.Format(term, power, attack.Count);
        return attack.SubCount > 0 ? Phrases.Sentences(text, Texts.Format("ZirerAttackExplosion", subPower)) : text;
    }

    /// <summary>The first one makes the player its owner; all others are spare copies.</summary>
    public static void GiveZirer(int number, int amount)
    {
        var isNew = !Data.IsHaveZirer(number);
        Data.zirerEvolution[number].Value += amount;
        ZirerBadges.CheckZirerSlot(number);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.ZirerEvolutuionChange);
        GlobalEventModule.EmitEvent(ZirerEvent.Received);
        if (!isNew)
            return;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.ZirerSlotChange);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesZirerChange);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // merely owning it raises a stat
    }

    /// <summary>Draws a companion of the standard species without giving it.</summary>
    public static int GetRandomZirerNum(ZirerRank rank)
    {
        var species = ZirerDatabase.Instance.GetAllStandardZirersOriNum(-1);
        var drawn = SeedOf(rank)?.Int(0, species.Length) ?? Chance.Int(0, species.Length);
        return species[drawn] * ZirerDatabase.RanksPerGroup + (int)rank;
    }

    /// <summary>Draws from the standard pool without giving it; null when the pool is empty.</summary>
    internal static int? DrawReleased(ZirerRank rank)
    {
        var pool = ZirerDatabase.Instance.GetReleasedStandardZirersByRank(rank);
        if (pool.Length == 0)
        {
            Log.Warn("Zirers", $"No standard companion of rank {rank} is released: nothing is given.");
            return null;
        }
        return pool[SeedOf(rank)?.Int(0, pool.Length) ?? Chance.Int(0, pool.Length)];
    }

    /// <summary>Multiplies the battle power that is shown; it does not enter damage.</summary>
    public static double GetEquipZirerPowerFactor()
    {
        double factor = 1;
        foreach (var slot in ZirerParty.Slots)
        {
            var number = slot.Value;
            if (number < 0)
                continue;
            factor *=
                PowerByRank[(int)ZirerDatabase.GetZirerRank(number)]
                + PowerPerAwakening * ZirerAwakeningData.Level(number);
        }
        return factor;
    }

    internal static RandomSeed? SeedOf(ZirerRank rank) =>
        rank switch
        {
            ZirerRank.A => Data.aZirerSeed,
            ZirerRank.S => Data.sZirerSeed,
            ZirerRank.SS => Data.ssZirerSeed,
            ZirerRank.SSS => Data.sssZirerSeed,
            _ => null,
        };
}
