using Engine;

namespace Game.Battle;

/// <summary>How the skills of arrows and bows strike. Their damage is in <see cref="SkillData"/>.</summary>
public sealed class SkillRecipes
{
    public SkillRecipe[] arrows { get; init; } = [];
    public SkillRecipe[] bows { get; init; } = [];

    /// <summary>Null for a skill that only starts buffs.</summary>
    public static SkillRecipe? OfSkill(int skill) => Find(Assets.Get<SkillRecipes>().arrows, skill);

    /// <summary>Null for a bow's skill that does nothing.</summary>
    public static SkillRecipe? OfBowSkill(int number) => Find(Assets.Get<SkillRecipes>().bows, number);

    private static SkillRecipe? Find(SkillRecipe[] recipes, int number)
    {
        foreach (var recipe in recipes)
        {
            if (recipe.number == number)
                return recipe;
        }
        return null;
    }
}

/// <summary>
/// One step of a skill: its shots, and what happens where each lands. An array holds the value before the first
/// upgrade, from the first and from the second; its last entry stands for the missing ones.
/// </summary>
public sealed class SkillRecipe
{
    public int number { get; init; }

    /// <summary>The step is left out below this upgrade.</summary>
    public int fromUpgrade { get; init; }

    /// <summary>How long the archer aims first, without attacking.</summary>
    public float[] aimSeconds { get; init; } = [0];

    /// <summary>From the second upgrade on, a great copy of the worn bow shoots in the archer's place.</summary>
    public bool hasGreatBow { get; init; }

    // Played once: at the bow, at the castle, and at the first target.
    public Template? bowEffect { get; init; }
    public Template? castleEffect { get; init; }
    public Template? startEffect { get; init; }

    public int[] shots { get; init; } = [1];
    public float shotSeconds { get; init; }
    public SkillAim aim { get; init; }

    /// <summary>Limits a shot at many monsters, and a zone.</summary>
    public int[] maxTargets { get; init; } = [90];

    /// <summary>How far a shot at many monsters reaches; 0 for the archer's range.</summary>
    public float reach { get; init; }

    /// <summary>Without an arrow a shot lands at once.</summary>
    public Template? arrow { get; init; }

    /// <summary>The arrow's scale, which the skill range adds to; 0 for a fixed one.</summary>
    public float[] arrowScale { get; init; } = [0];
    public Template? beam { get; init; }

    // Played where a shot lands: once, and at each of its hits.
    public Template? effect { get; init; }
    public Template? hitEffect { get; init; }

    public int[] hits { get; init; } = [1];
    public float[] hitSeconds { get; init; } = [0];

    /// <summary>Of the skill's damage. At 0 a hit only leaves its status effects.</summary>
    public float[] damageShare { get; init; } = [1];

    /// <summary>0 hits a single monster.</summary>
    public float radius { get; init; }
    public float[] radiusScale { get; init; } = [1];
    public ZoneKind zone { get; init; }

    /// <summary>How long a zone takes to draw monsters to its middle; 0 for no pull.</summary>
    public float[] pullSeconds { get; init; } = [0];

    /// <summary>A lasting zone pulls from so far, in place of its own radius.</summary>
    public float pullRadius { get; init; }
    public float[] pullRadiusScale { get; init; } = [1];

    public SkillStatus[] statuses { get; init; } = [];

    /// <summary>The effect of the skill that says how far a hit pushes.</summary>
    public string[] knockback { get; init; } = [""];

    /// <summary>Whether a hit lowers the monster's damage reduction.</summary>
    public bool[] weakens { get; init; } = [false];

    /// <summary>Starts after the last hit, from where the shot landed.</summary>
    public SkillRecipe? then { get; init; }

    /// <summary>Starts at a monster that meets the skill's condition: see <see cref="SkillHitEffects"/>.</summary>
    public SkillRecipe? followUp { get; init; }
}

public sealed class SkillStatus
{
    /// <summary>By upgrade; Null for none.</summary>
    public StatusEffectType[] type { get; init; } = [];
    public float[] seconds { get; init; } = [3];
    public float value { get; init; }

    /// <summary>The skill's grade does not lengthen it.</summary>
    public bool isFixed { get; init; }
}

/// <summary>Where the shots of a skill go. For the first four, the first shot goes to the skill's target.</summary>
public enum SkillAim
{
    Target,
    Nearest,

    /// <summary>The nearest other monster; without one there is no shot.</summary>
    Other,
    OtherOrTarget,

    /// <summary>Every shot goes to each monster in reach.</summary>
    Each,

    /// <summary>Random places around the target; from the second upgrade on, random monsters there.</summary>
    Scattered,
}

public enum ZoneKind
{
    /// <summary>Its first hit leaves the recipe's status effects.</summary>
    Burst,

    /// <summary>Each tick is a full hit of the skill on those inside.</summary>
    Ticking,

    /// <summary>Hits a monster when it enters, and at every tick after, wherever it has gone.</summary>
    Collecting,
}
