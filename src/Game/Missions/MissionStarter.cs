using Engine;

namespace Game;

/// <summary>Spent diamonds count for the missions, unless they are refunded.</summary>
internal sealed class MissionStarter : Starter
{
    public override void Begin(SceneObject life) =>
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
