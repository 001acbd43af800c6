/*
 * Ties the archives' badges to conditions that hold only while the building shows offers. The
 * conditions are lambdas, so they read the player's state when evaluated, not when registered.
 */
namespace Game;

internal sealed class ArchivesBadges : BadgeSet
{
    private static bool IsOpen => Building.Of(TerritoryBuildingType.Archives).ShowsOffers;

    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(
            RedDotKey.TERRITORY_CENTRAL_ARCHIVES_MONSTER_ALL_BUTTON,
            () => IsOpen && (ResearchChapter.HasBossReward || MonsterResearch.CanResearchAny())
        );
        badges.RegisterCondition(
            RedDotKey.TERRITORY_CENTRAL_ARCHIVES_MONSTER_REWARD,
            () => IsOpen && ResearchChapter.All.Any(chapter => chapter.HasMilestoneReward)
        );
        // The relic collection is not among these books, so its badge gets no condition here.
        foreach (var section in Archives.Books.SelectMany(book => book.Sections))
            badges.RegisterCondition(section.Badge, () => IsOpen && section.HasCollectable);
    }
}
