using Engine;

namespace Game.Screens;

/// <summary>The points of the daily or weekly missions, and their boxes.</summary>
public sealed class PointPath : Component
{
    [Wired]
    private Label points = null!,
        period = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired]
    private SceneObject allOpened = null!;

    [Wired]
    private Label[] mark = null!;

    [Wired]
    private SceneObject[] box = null!;

    public void Show(PointMissions missions)
    {
        var shown = Math.Min(missions.Points, PointBoxes.FullPoints);
        points.Number("{0}", shown);
        period.Term = missions.Kind == Quest_type.Daily ? "MissionPointsToday" : "MissionPointsWeek";
        allOpened.SetActive(missions.Boxes.IsOpened(PointBoxes.Count - 1));
        gauge.Value = (float)shown / PointBoxes.FullPoints;
        for (var i = 0; i < box.Length; i++)
        {
            mark[i].Number("{0}", (i + 1) * PointBoxes.PointsPerBox);
            box[i].InChildren<PointBox>()!.Show(missions.Boxes, i);
        }
    }
}
