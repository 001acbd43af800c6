using static Game.Define;
using static Game.SkillNumber;

namespace Game.Battle;

/// <summary>A recipe at the player's level of its skill, and the hit that it deals.</summary>
public readonly record struct Cast(SkillRecipe Recipe, SkillShot Skill)
{
    public bool IsAuxiliary { get; init; }
    public bool IsBounce { get; init; }

    /// <summary>0, 1 or 2. A bow's skill has no upgrades.</summary>
    public int Upgrade =>
        Number == 0 ? 0
        : SkillLevels.CheckSkillLevel(Number, 2) ? 2
        : SkillLevels.CheckSkillLevel(Number, 1) ? 1
        : 0;

    public int Number => Skill.SkillNum;
    public WeaponSkillData? BowSkill =>
        Skill.WeaponSkillNum < 0 ? null : ArrowData.weaponSkillDatas[Skill.WeaponSkillNum];

    public int Shots => Number is SiegeBolt or HeavensBow ? Math.Max(1, UpgradeCount) : At(Recipe.shots);
    public int Hits => Number == MarkedPrey ? SkillData.Of(Number).skillCount + UpgradeCount : At(Recipe.hits);
    public int Bounces => Number == Ricochet ? SkillData.Of(Number).skillBuffCount + UpgradeCount : 0;
    public float Radius => BowSkill?.attackRange ?? Recipe.radius * Widened(Recipe.radiusScale);
    public float PullRadius => Recipe.pullRadius > 0 ? Recipe.pullRadius * Widened(Recipe.pullRadiusScale) : Radius;
    public float? ArrowScale => At(Recipe.arrowScale) > 0 ? Widened(Recipe.arrowScale) : null;

    public Cast Bounced => this with { IsBounce = true, IsAuxiliary = true };

    public Shot Shot =>
        new(AttackType.Skill)
        {
            Skill = Skill with { Percent = Skill.Percent * At(Recipe.damageShare) },
            FixedDamage = At(Recipe.damageShare) == 0 ? 0 : null,
            IsReal = !IsAuxiliary && At(Recipe.damageShare) > 0,
            IsBounce = IsBounce,
        };

    /// <summary>The count that the first upgrade brings, which is a skill's second effect.</summary>
    private int UpgradeCount => Upgrade > 0 ? (int)SkillData.Of(Number).effects[1].baseValue : 0;

    public static Cast OfSkill(int skill) =>
        new(SkillRecipes.OfSkill(skill)!, new SkillShot(skill, SkillData.Of(skill).effects[0].baseValue));

    public static Cast OfBowSkill(WeaponSkillData row) =>
        new(SkillRecipes.OfBowSkill(row.num)!, new SkillShot(0, row.damagePer, row.num)) { IsAuxiliary = true };

    public T At<T>(T[] byUpgrade) => byUpgrade[Math.Min(Upgrade, byUpgrade.Length - 1)];

    private float Widened(float[] scale) => At(scale) + AttackSystem.GetSkillRangeMul();
}
