/*
 * Sells skill copies through SkillExchange, whose WhyNot replaces the inherited one because more
 * than a shortage can refuse a grade.
 */
namespace Game.Screens;

public sealed class SkillShopPage : GradeShopPage
{
    protected override Cost PriceOf(Rank grade) => SkillExchange.PriceOf(grade);

    protected override string? WhyNot(Rank grade) => SkillExchange.WhyNot(grade);

    protected override void Buy(Rank grade)
    {
        if (SkillExchange.Buy(grade) is { } received)
            Rewards.Show(received);
    }
}
