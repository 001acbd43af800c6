using Engine;

namespace Game;

/// <summary>Who has won every area finds no battle to fight, so the conquest missions count as done.</summary>
internal sealed class ConquestMissions : Starter
{
    public override void Begin(SceneObject life)
    {
        CountAsDone();
        GlobalEventModule.AddEvent(Every.Day, CountAsDone, life);
    }

    private static void CountAsDone()
    {
        if (Conquest.Nodes.All(node => node.IsCleared || !Conquest.IsMapOpen(node.Map)))
            Missions.Report(Deed.EnterConquest, Missions.Weekly.Rows[(int)WeeklyQuest.ClearConquest].Goal);
    }
}
