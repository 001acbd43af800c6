namespace Game.Screens;

public sealed class SkillShopPage : GradeShopPage
{
    protected override Cost PriceOf(Rank grade) => SkillExchange.PriceOf(grade);

    protected override void Buy(Rank grade)
    {
        if (SkillExchange.Buy(grade) is { } received)
            Rewards.Show(received);
    }
}
