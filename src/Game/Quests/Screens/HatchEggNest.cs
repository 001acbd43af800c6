using Engine;

namespace Game.Screens;

/// <summary>The egg beneath the quest panel. Claimed quests feed it, and a click hatches it when it is full.</summary>
public sealed class HatchEggNest : Component
{
    /// <summary>The time between the two waves, each of which has a spark for every point.</summary>
    private const float WaveSeconds = 0.08f;

    [Wired]
    private SceneObject nest = null!,
        egg = null!;

    [Wired]
    private Slider hatchGauge = null!;

    [Wired("nest/hatchGauge/text")]
    private Label hatchCount = null!;

    [Wired]
    private Particles points = null!;

    private static int Quest => DB_PlayerGameData.Ins.nowQuestNum.Value;

    public override void OnWake()
    {
        base.OnWake();
        QuestManager.Instance.Started.Add(_ => Refresh(), this);
        QuestManager.Instance.Claimed.Add(Feed, this);
        GlobalEventModule.AddEvent(GuideMark.Nest, Refresh, this);
        points.Target = egg;
        points.ParticleArrived.Add(() => egg.ScaleTo(1, 0.2f, from: 1.3f), this);
    }

    public void CheckEarnZirer()
    {
        if (QuestManager.Instance.questType == Tutorial.HatchZirerEgg)
            Guide.Mark(GuideMark.NestEgg, true);
        else
            BaseSimpleToastManager.Instance.SetToast("GuideNestInfo");
    }

    private void Refresh()
    {
        var held = HatchPoints.GetHatchPoint(Quest);
        nest.SetActive(HatchPoints.HasNest(Quest) || Guide.IsMarked(GuideMark.Nest));
        hatchGauge.Value = (float)held / HatchPoints.Full;
        hatchCount.Number("{0}/ {1}", held, HatchPoints.Full);
    }

    private void Feed(QuestInfo claimed)
    {
        var gained = HatchPoints.GetHatchPoint(claimed.Id + 1) - HatchPoints.GetHatchPoint(claimed.Id);
        if (gained <= 0)
            return;
        points.Bursts = [new Burst(gained), new Burst(gained, WaveSeconds)];
        points.Play();
    }
}
