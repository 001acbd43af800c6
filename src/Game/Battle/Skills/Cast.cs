/*
 * Pairs one recipe step with a skill and works out its numbers on demand. OfSkill and OfBowSkill
 * build it, At picks from a recipe's arrays by Upgrade, and Shot gathers the result for the damage
 * code. It is never changed in place: SkillCaster swaps Recipe or sets flags on copies, whose
 * properties then answer for the new step.
 */
using static Game.SkillNumber;

namespace Game.Battle;

/// <summary>A recipe at the player's level of its skill, and the hit that it deals.</summary>
public readonly record struct Cast(SkillRecipe Recipe, SkillShot Skill)
{
    /// <summary>
    /// Its shots are never IsReal, whatever damage they deal.
    /// </summary>
    public bool IsAuxiliary { get; init; }
    public bool IsBounce { get; init; }

    /// <summary>Last Harvest cuts deep.</summary>
    public bool IsEnhanced { get; init; }

    /// <summary>0, 1 or 2. A bow's skill has no upgrades.</summary>
    public int Upgrade => Number == 0 ? 0 : SkillLevels.UpgradeAt(SkillLevels.Level(Number));

    public int Number => Skill.SkillNum;
    public bool HasGreatBow => Recipe.hasGreatBow && Upgrade == 2;
    public WeaponSkillData? BowSkill =>
        Skill.WeaponSkillNum < 0 ? null : ArrowData.weaponSkillDatas[Skill.WeaponSkillNum];

    /// <summary>
    /// CountFromUpgrade gives 0 before the first upgrade, hence the floor of one shot.
    /// </summary>
    public int Shots => Number is SiegeBolt or HeavensBow ? Math.Max(1, CountFromUpgrade("Volley")) : At(Recipe.shots);
    public int Hits =>
        Number == MarkedPrey ? SkillData.Of(Number).skillCount + CountFromUpgrade("AddHits") : At(Recipe.hits);
    public int Bounces => Number == Ricochet ? SkillData.Of(Number).skillBuffCount + CountFromUpgrade("AddBounce") : 0;
    /// <summary>
    /// A bow's attackRange counts as it is. Otherwise a radius of 3 with a scale of 1 and a range
    /// bonus of 0.2 gives 3 * 1.2 = 3.6; 0 stays 0, which Land takes as no zone.
    /// </summary>
    public float Radius => BowSkill?.attackRange ?? Recipe.radius * Widened(Recipe.radiusScale);
    public float PullRadius => Recipe.pullRadius > 0 ? Recipe.pullRadius * Widened(Recipe.pullRadiusScale) : Radius;
    public float? ArrowScale => At(Recipe.arrowScale) > 0 ? Widened(Recipe.arrowScale) : null;

    public Cast Bounced => this with { IsBounce = true, IsAuxiliary = true };

    public Shot Shot =>
        new(AttackType.Skill)
        {
            Skill = Skill with { Percent = Percent },
            FixedDamage = At(Recipe.damageShare) == 0 ? 0 : null,
            IsReal = !IsAuxiliary && At(Recipe.damageShare) > 0,
            IsBounce = IsBounce,
            IsSurelyCritical =
                Number is ArrowRain or HeavensBow
                || (Number == Judgement && Upgrade >= 1)
                || (Number == MarkedPrey && Upgrade == 2),
        };

    private float Percent
    {
        get
        {
            // The share scales the base alone: 200 at a share of 0.5 is 100, a star bonus of 3
            // over 10 counted levels makes it 130, and a rank factor of 1.2 makes it 156.
            var percent = Skill.Percent * At(Recipe.damageShare);
            // Number 0 is a bow's skill, and Number - 1 would be no valid place in the tables
            // below.
            if (Number == 0)
                return percent;
            var level = Math.Clamp(SkillLevels.Level(Number), 0, SkillLevels.SecondUpgradeLevel);
            percent += SkillLevels.CalSkillStarCon(Number - 1) * level;
            percent *= SkillLevels.CalSkillRankCon(Number - 1);
            // Earthshaker's extra comes after the rank factor and is not multiplied by it.
            return Number switch
            {
                Earthshaker when Upgrade == 2 => percent + SkillData.Of(Number).GetEffect("AddDamageP")!.baseValue,
                LastHarvest when IsEnhanced => percent * SkillData.Of(Number).GetEffect("Enhanced")!.baseValue,
                _ => percent,
            };
        }
    }

    public static Cast OfSkill(int skill) =>
        new(SkillRecipes.OfSkill(skill)!, new SkillShot(skill, SkillData.Of(skill).GetEffect("DamageP")!.baseValue));

    public static Cast OfBowSkill(WeaponSkillData row) =>
        new(SkillRecipes.OfBowSkill(row.num)!, new SkillShot(0, row.damagePer, row.num)) { IsAuxiliary = true };

    /// <summary>
    /// A shorter array keeps its last entry for higher upgrades: [1, 2] at upgrade 2 gives 2. An
    /// empty one would fail.
    /// </summary>
    public T At<T>(T[] byUpgrade) => byUpgrade[Math.Min(Upgrade, byUpgrade.Length - 1)];

    private int CountFromUpgrade(string effectType) =>
        Upgrade > 0 ? (int)SkillData.Of(Number).GetEffect(effectType)!.baseValue : 0;

    private float Widened(float[] scale) => At(scale) + AttackSystem.GetSkillRangeMul();
}
