using Engine;

namespace Game;

/// <summary>Spent diamonds count for the missions, unless they are refunded, and so do advertisements.</summary>
internal sealed class MissionStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        QVAds.Ins.Rewarded.Add(() => Missions.Report(Deed.WatchAd), life);
        Ledgers.Ins.DiamondsSpent.Add(
            count =>
            {
                if (count > 0)
                    Missions.Report(Deed.SpendDiamonds, count);
                else
                    Missions.TakeBackSpending(-count);
            },
            life
        );
    }
}
