using Engine;

namespace Game;

/// <summary>The common skills with those of one job, or with those of all jobs reached.</summary>
/// <param name="job">0 for all jobs reached.</param>
/// <param name="isSpecial">Every 500th draw is one of the job's skills at the top rank.</param>
public sealed class SkillBanner(int job, bool isSpecial) : SummonBanner
{
    public const int GuaranteeEvery = 500;

    public int Job => job;
    public bool IsSpecial => isSpecial;
    public override SummonBlock Block => SummonBlock.Skills;
    public override bool IsOffered => job <= Jobs.Tier && !IsComplete;
    public override string? ClosedBecause => IsComplete ? Texts.Get("SkillSummonSPLimit") : null;

    public IEnumerable<int> JobSkills => job == 0 ? [] : Enumerable.Range(Jobs.FirstSkillOf(job), Jobs.SkillsPerTier);

    /// <summary>The skills that can be drawn, all equally likely.</summary>
    public int[] Pool => [.. Enumerable.Range(0, job == 0 ? Jobs.SkillsOpen : Jobs.FirstSkillOf(1)), .. JobSkills];

    public int DrawsToGuarantee => Countdown.Value;

    private DB_PrefInt Countdown => Data.skillSummonSpecialCount[job - 1];
    private bool IsComplete => isSpecial && JobSkills.All(HasTopRank);

    public static bool HasTopRank(int skill) => Data.skillGrade[skill].Value >= (int)Rank.SSS;

    protected override void Count(SummonPayment payment)
    {
        base.Count(payment);
        Data.skillSummonExp.Value++;
        Data.skillSummonAllExp.Value++;
    }

    protected override Prize Give(Rank rank)
    {
        if (isSpecial && --Countdown.Value < 1)
        {
            Countdown.Value = GuaranteeEvery;
            return Give(Rank.SSS, DrawGuaranteed());
        }
        var pool = Pool;
        return Give(rank, pool[Seed.Int(0, pool.Length)]);
    }

    private static Prize Give(Rank rank, int skill)
    {
        var pieces = Data.skillPiece.Value;
        Gives.GiveSkill(rank, skill, 1);
        return new(MoneyVisualType.SkillD + (int)rank, skill, IsPieces: Data.skillPiece.Value > pieces);
    }

    /// <summary>A skill that lacks the top rank; any of the five when this very summon has completed them.</summary>
    private int DrawGuaranteed()
    {
        List<int> candidates = [.. JobSkills];
        int skill;
        do
        {
            skill = candidates[Seed.Int(0, candidates.Count)];
            candidates.Remove(skill);
        } while (HasTopRank(skill) && candidates.Count > 0);
        return skill;
    }
}
