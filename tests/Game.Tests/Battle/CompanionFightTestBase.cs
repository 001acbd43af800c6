using System.Globalization;
using System.Text.RegularExpressions;
using Game.Battle;

namespace Game.Tests.Battle;

/// <summary>The real battle with an idle archer and a castle that cannot fall.</summary>
public abstract class CompanionFightTestBase : FightTestBase
{
    protected CompanionFightTestBase()
    {
        Battlefield.Instance.castle.Entity.Invincibility = true;
        Archer.ForceStopAttack();
        DamageMeterManager.Instance.ResetAndStart();
    }

    protected static Player Archer => Battlefield.Instance.player;
    protected static ZirerManager Manager => ZirerManager.Instance;

    /// <summary>So far ahead of the melee companions' first place.</summary>
    protected static MonsterEntity Place(float ahead = 1.5f) =>
        TrainingGround.Place(Manager.Place(ZirerParty.FirstMeleePlace).Position.X + ahead);

    protected static Zirer Equip(int number, int offset = 0)
    {
        var place = (ZirerDatabase.IsMeleeZirer(number) ? ZirerParty.FirstMeleePlace : 0) + offset;
        ZirerParty.Instance.ChangeEquipZirer(number, place);
        return Manager.Party[place]!;
    }

    /// <summary>What companions have dealt since the meter's start, in percent of attack power.</summary>
    protected static double CompanionPercent() =>
        100 * TrainingGround.Dealt(source => source.Source == DamageSource.Zirer) / Stats.AttackPower;

    /// <summary>The sum of the damage that a description promises.</summary>
    protected static double PromisedPercent(string text) =>
        Regex
            .Matches(text, @"([\d,]+)% damage(?: in an area (\d+) times)?")
            .Sum(match => Number(match.Groups[1]) * (match.Groups[2].Success ? Number(match.Groups[2]) : 1));

    private static double Number(Capture group) => double.Parse(group.Value, CultureInfo.InvariantCulture);
}
