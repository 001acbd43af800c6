namespace Game.Battle;

/// <summary>While the field is crowded, lets only one in three numbers, hit effects and flashes show.</summary>
public sealed class CrowdLod : Singleton<CrowdLod>
{
    private const int OnFromMonsters = 60;
    private const int OffAtMonsters = 50;
    private const int OneIn = 3;

    private int damageTexts;
    private int hitEffects;
    private int flashes;

    /// <summary>Between the two limits the state stays, so that it does not flicker.</summary>
    public bool Active =>
        field = field ? Monsters.Living.Count > OffAtMonsters : Monsters.Living.Count >= OnFromMonsters;

    public bool AllowDamageText() => Allow(ref damageTexts);

    public bool AllowHitEffect() => Allow(ref hitEffects);

    public bool AllowFlash() => Allow(ref flashes);

    private bool Allow(ref int requests) => !Active || (requests = (requests + 1) % OneIn) == 0;
}
