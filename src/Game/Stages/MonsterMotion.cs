namespace Game;

/// <summary>How fast ordinary monsters walk and attack.</summary>
public static class MonsterMotion
{
    private const double MaxAttackIntervalSeconds = 10;

    /// <summary>
    /// All run at one speed up to the fight point, the slowed and bound too; from there each walks at its own, slowing
    /// towards its range.
    /// </summary>
    /// <param name="feverFactor">It is part of <paramref name="walkSpeed"/> already.</param>
    public static float ApproachSpeed(float distance, float range, float walkSpeed, float feverFactor)
    {
        var settings = QVGameSetting.Ins;
        var fightPoint = settings.f_stage_monster_fight_pnt;
        if (distance > fightPoint)
            return feverFactor * settings.f_monster_run_scale;
        var share = range == fightPoint ? 0 : Math.Clamp((distance - range) / (fightPoint - range), 0, 1);
        return float.Lerp(walkSpeed * settings.f_slowdown_scale, walkSpeed, share);
    }

    /// <summary>The upward speed with which a monster near the castle drifts into the middle lanes.</summary>
    public static float GatherSpeed(SpawnDataSO field, float distance, float y) =>
        distance >= field.GatherStartDistance ? 0
        : y > field.TargeYMax ? -field.GatherYSpeed
        : y < field.TargeYMin ? field.GatherYSpeed
        : 0;

    /// <summary>Seconds between two attacks. Of the stat only buffs and debuffs count.</summary>
    public static double AttackInterval(Monster_type type, BaseStat attackSpeed)
    {
        var factor = Math.Max(0, 1 + attackSpeed.Buff - attackSpeed.Debuff);
        return Math.Min(1 / Math.Round(MonsterTypes.Of(type).atkspeedNum * 0.01 * factor, 2), MaxAttackIntervalSeconds);
    }
}
