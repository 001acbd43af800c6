using Engine;
using static Game.Define;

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
        foreach (var section in Archives.Books.SelectMany(book => book.Sections))
            badges.RegisterCondition(section.Badge, () => IsOpen && section.HasCollectable);
    }
}

/// <summary>Lights the research badge while the player fights, without walking the bestiary at every kill.</summary>
internal sealed class ResearchBadgeStarter : Starter
{
    private const int KillsBetweenChecks = 20;

    public override void Begin(SceneObject life)
    {
        var data = DB_PlayerGameData.Ins;
        data.clearChapterBoss.reporter.Add(_ => Evaluate(), life);
        data.allKillCount.reporter.Add(OnKill, life);
    }

    private static void OnKill(long kills)
    {
        if (kills % KillsBetweenChecks == 0)
            Evaluate();
    }

    private static void Evaluate() =>
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesMonsterChange);
}
