using System.Numerics;

namespace Game.Battle;

/// <summary>The areas that companions' skills have on the field. Ended ones are used again.</summary>
public sealed class ZirerAreas
{
    private readonly List<ZirerArea> open = [];
    private readonly Stack<ZirerArea> spare = [];

    public int Count => open.Count;

    /// <param name="place">On the ground.</param>
    public void Open(ZirerAreaData data, Zirer caster, Vector2 place)
    {
        var area = spare.TryPop(out var used) ? used : new ZirerArea();
        open.Add(area);
        area.Start(data, caster, place);
    }

    /// <summary>Ends those of one caster, or all. A kill may ask for that in the middle of a strike.</summary>
    public void End(Zirer? caster = null)
    {
        foreach (var area in open)
        {
            if (caster == null || area.Caster == caster)
                area.End();
        }
    }

    public void Update()
    {
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].IsOver)
            {
                spare.Push(open[i]);
                open.RemoveAt(i);
            }
            else
            {
                open[i].Update();
            }
        }
    }
}
