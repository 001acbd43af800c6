using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>How the guided quests lead through the summon menu and the banners.</summary>
internal static class SummonGuide
{
    private const int LastQuestWithArrows = 91;

    private static readonly GuideRow[] ResultClosed =
    [
        new([SummonWeapon, SummonZirer, SummonCore], Done: true, Guide.ClaimOnReturn),
    ];

    private static QuestManager Quests => QuestManager.Instance;

    /// <summary>The banner that the current quest still asks for.</summary>
    public static SummonBanner? Wanted =>
        Quests.GetComplete()
            ? null
            : Quests.questType switch
            {
                SummonWeapon or SummonWeapon2 or SumWea => SummonBanners.Of(Mini_Summon_type.Weapon),
                SummonCore or SummonCore2 or SumCor => SummonBanners.Of(Mini_Summon_type.Core),
                SummonZirer or SummonZirer2 or SumElm => SummonBanners.Of(Mini_Summon_type.Normal_zirer),
                SummonSkill or SumSki => SummonBanners.Of(Mini_Summon_type.Total_skill),
                SummonJob2Skill => SummonBanners.Of(Mini_Summon_type.T2_skill),
                _ => null,
            };

    /// <summary>The same, as long as the arrow leads there.</summary>
    public static SummonBanner? PointedAt => Quests.Current?.Id <= LastQuestWithArrows ? Wanted : null;

    /// <summary>The banner that a block opens on; the arrow leads to that of the second job instead.</summary>
    public static SummonBanner? BannerOfQuest(SummonBlock block) =>
        Wanted is { Id: not Mini_Summon_type.T2_skill } banner && banner.Block == block ? banner : null;

    public static GuideTarget ButtonOf(SummonBlock block) =>
        block switch
        {
            SummonBlock.Skills => GuideTarget.SummonSkills,
            SummonBlock.Gear => GuideTarget.SummonGear,
            _ => GuideTarget.SummonCompanions,
        };

    public static void OnMenuShown()
    {
        if (PointedAt is not { } wanted)
            return;
        Guide.Ping(
            wanted.Block switch
            {
                SummonBlock.Skills => GuideTarget.SkillCard,
                SummonBlock.Gear => GuideTarget.GearCard,
                _ => GuideTarget.CompanionCard,
            }
        );
    }

    public static void OnBannerShown(SummonBanner shown)
    {
        if (PointedAt is not { } wanted)
            return;
        if (shown == wanted)
        {
            Guide.ShowHeldLine();
            Guide.Ping(ButtonOf(shown.Block));
        }
        else
            Guide.Ping(shown.Block == wanted.Block ? GuideTarget.Banner : GuideTarget.CloseButton);
    }

    public static void OnResultClosed() => Guide.React(ResultClosed);
}
