using Engine;

namespace Game;

/// <summary>
/// Pre-fills pools when a scene starts. Skill pools stay small, since a player owns only a few skills.
/// </summary>
public sealed class PoolInitializer : Component
{
    private const int MaxSkillCopies = 3;

    [Wired]
    private Template[]? pools,
        skillPools;

    public override void OnStart()
    {
        base.OnStart();
        Fill(pools, int.MaxValue);
        Fill(skillPools, MaxSkillCopies);
    }

    private static void Fill(Template[]? templates, int limit)
    {
        foreach (var template in templates ?? [])
        {
            var size = template.Sample<PoolObjSet>()?.InitialSize ?? PoolObjSet.DefaultSize;
            ObjectPoolManager.Instance.CreatePool(template, Math.Min(size, limit));
        }
    }
}
