using Engine;
using static Game.Define.Tutorial;

namespace Game;

/// <summary>Where the arrow goes when popups close and the battle screen is in sight again.</summary>
internal sealed class PopupReactions : Starter
{
    private const float DelaySeconds = 0.2f;
    private const int FirstRepeatedSummon = 91;

    // csharpier-ignore
    private static readonly GuideRow[] AllHidden =
    [
        new([EquipSkill, EquipSkill2], Done: null, () => PingUnlessDone(GuideTarget.Skills)),
        new([UpgradeJob, UpgradeJob2], Done: null, Guide.HidePing),
        new([SummonWeapon, SummonWeapon2, SummonZirer, SummonCore, SummonCore2], Done: null, PingSummon),
    ];

    private static QuestManager Quests => QuestManager.Instance;

    public override void Begin(SceneObject life)
    {
        PopupManager.Instance.HideBegan.Add(OnHideBegan, life);
        PopupManager.Instance.AllHidden.Add(OnAllHidden, life);
    }

    private static void OnHideBegan()
    {
        if (Quests.GetComplete())
            Guide.Ping(GuideTarget.QuestPanel);
    }

    private static void OnAllHidden()
    {
        Guide.React(AllHidden);
        if (Quests.Current?.Id == FirstRepeatedSummon)
            PingSummon();
    }

    private static void PingSummon() => PingUnlessDone(GuideTarget.Summon);

    private static void PingUnlessDone(GuideTarget target) =>
        Guide.Ping(Quests.GetComplete() ? GuideTarget.QuestPanel : target, DelaySeconds);
}
