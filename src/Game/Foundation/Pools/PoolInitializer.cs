using Engine;

namespace Game;

/// <summary>Fills pools when a scene starts: of skills only a few, since a player owns a few of them.</summary>
public sealed class PoolInitializer : Component
{
    private const int MostOfASkill = 3;

    [Wired]
    private Template[]? pools;

    [Wired]
    private Template[]? skillPools;

    public override void OnStart()
    {
        base.OnStart();
        Fill(pools, int.MaxValue);
        Fill(skillPools, MostOfASkill);
    }

    private static void Fill(Template[]? templates, int most)
    {
        foreach (var template in templates ?? [])
        {
            var size = template.Sample<PoolObjSet>()?.InitialSize ?? PoolObjSet.UsualSize;
            ObjectPoolManager.Instance.CreatePool(template, Math.Min(size, most));
        }
    }
}
