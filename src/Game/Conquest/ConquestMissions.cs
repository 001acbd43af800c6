using Engine;

namespace Game;

/// <summary>Who has won every area finds no battle to fight, so the conquest missions count as done.</summary>
internal sealed class ConquestMissions : Starter
{
    public override void Begin(SceneObject life)
    {
        CountIfAllWon();
        GlobalEventModule.AddEvent(Every.Day, CountIfAllWon, life);
    }

    public static void CountIfAllWon()
    {
        if (Conquest.Nodes.All(node => node.IsCleared || !Conquest.IsMapOpen(node.Map)))
            Missions.Report(Deed.EnterConquest, Missions.Weekly.Rows[(int)WeeklyQuest.ClearConquest].Goal);
    }
}
