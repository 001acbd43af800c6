/*
 * Runs a fight in which time and cheers end in the same place: `Step` attacks at a pace set by the
 * hero, `Cheer` and `TryUltimate` strike at once, and `Deal` applies the damage. A hit that
 * empties `Health` pays gold into `Score`, feeds `Gain`, which may raise the attack, and puts up
 * the next monster. `Choose` has to come first, because `attack` is 0 until then and hits take
 * nothing away.
 */
using Engine;

namespace Game;

/// <summary>
/// Ninety seconds in which one companion fights monster after monster. Cheering deals damage and charges its
/// ultimate. The score is the gold that the monsters drop.
/// </summary>
public sealed class ZirerAdventure() : TimedGame(90)
{
    private const int KillsPerStage = 8;
    private const float AttackIntervalSeconds = 0.6f;
    private const float BaseAttack = 12;
    private const float AttackGrowth = 1.14f;
    private const float CheerDamageShare = 0.5f;
    private const float ChargePerCheer = 0.05f;
    private const float UltimateSeconds = 5;
    private const float UltimateSpeedFactor = 3;

    private float attack;
    private float nextAttackIn = AttackIntervalSeconds;
    private float ultimateLeft;
    private int experience;
    private int experienceToLevel = 8;

    public static IReadOnlyList<Companion> Companions { get; } =
    [
        new("FairIgnis", "z02", Attack: 1.35f),
        new("FairAqua", "z11", Speed: 1.4f),
        new("FairForest", "z14", Charge: 1.7f),
        new("FairLumen", "z26", Gold: 1.45f),
    ];

    public Companion Hero { get; private set; } = Companions[0];
    public Monster Enemy { get; private set; } = MonsterAfter(0);
    public int Kills { get; private set; }
    public int Level { get; private set; } = 1;

    /// <summary>From 0 to 1.</summary>
    public float Charge { get; private set; }
    public float Health { get; private set; } = MonsterAfter(0).MaxHealth;
    public float LevelProgress => (float)experience / experienceToLevel;
    public bool IsCharged => Charge >= 1;
    public bool IsInUltimate => ultimateLeft > 0 && !IsOver;

    public Signal<(float Damage, bool IsCheer)> Hit { get; } = new();

    /// <summary>Raised with the monster that died, when the next one already stands.</summary>
    public Signal<Monster> Killed { get; } = new();
    public Signal LevelledUp { get; } = new();

    /// <summary>
    /// Sets the attack back to its value at level 1, so it belongs before the fight: growth from
    /// earlier levels would be lost. FairIgnis starts with 1.35 * 12 = 16.2.
    /// </summary>
    public void Choose(int companion)
    {
        Hero = Companions[companion];
        attack = Hero.Attack * BaseAttack;
    }

    public void Cheer()
    {
        Deal(attack * CheerDamageShare, isCheer: true);
        // FairForest gains 0.05 * 1.7 = 0.085 per cheer and is full after 12 cheers. The cap drops
        // what goes beyond 1.
        Charge = Math.Min(1, Charge + ChargePerCheer * Hero.Charge);
    }

    /// <summary>Kills the monster and speeds up the attacks, if the gauge is full.</summary>
    public bool TryUltimate()
    {
        if (!IsCharged)
            return false;
        Charge = 0;
        ultimateLeft = UltimateSeconds;
        Deal(Health, isCheer: true);
        return true;
    }

    public override void Step(float seconds)
    {
        ultimateLeft -= seconds;
        nextAttackIn -= seconds * Hero.Speed * (IsInUltimate ? UltimateSpeedFactor : 1);
        if (nextAttackIn <= 0)
        {
            // Adding the interval, rather than setting it, keeps the overshoot. A step deals one
            // attack at most; after a long step the value stays below 0 and the next steps catch
            // up.
            nextAttackIn += AttackIntervalSeconds;
            Deal(attack, isCheer: false);
        }
        base.Step(seconds);
    }

    /// <summary>
    /// A stage has 8 monsters and ends with its boss: 7 kills give stage 1, index 7, and 8 kills
    /// give stage 2, index 0.
    /// </summary>
    private static Monster MonsterAfter(int kills) => new(kills / KillsPerStage + 1, kills % KillsPerStage);

    private void Deal(float damage, bool isCheer)
    {
        Health -= damage;
        Hit.Raise((damage, isCheer));
        if (Health > 0)
            return;
        // Damage beyond the monster's health is not carried over to the next one. `LevelledUp` is
        // raised from `Gain` while `Enemy` is still the dead monster.
        var dead = Enemy;
        Score += MathF.Round(dead.Gold * Hero.Gold);
        Gain(dead.Experience);
        Enemy = MonsterAfter(++Kills);
        Health = Enemy.MaxHealth;
        Killed.Raise(dead);
    }

    private void Gain(int amount)
    {
        experience += amount;
        // One reward can cover several levels, and the rest counts towards the next. The threshold
        // grows in whole numbers: 8, 12, 17, 23.
        while (experience >= experienceToLevel)
        {
            experience -= experienceToLevel;
            experienceToLevel = experienceToLevel * 5 / 4 + 2;
            attack *= AttackGrowth;
            Level++;
            LevelledUp.Raise();
        }
    }

    /// <summary>Its numbers are factors.</summary>
    /// <param name="Name">A term.</param>
    public sealed record Companion(
        string Name,
        string Figure,
        float Attack = 1,
        float Speed = 1,
        float Charge = 1,
        float Gold = 1
    );

    /// <param name="Index">Within its stage, from 0.</param>
    public readonly record struct Monster(int Stage, int Index)
    {
        public bool IsBoss => Index == KillsPerStage - 1;
        public float MaxHealth => 40 * MathF.Pow(1.34f, Stage - 1) * (IsBoss ? 6 : 1);
        public int Gold => 6 * Stage * (IsBoss ? 8 : 1);
        public int Experience => Stage * (IsBoss ? 5 : 1);
    }
}
