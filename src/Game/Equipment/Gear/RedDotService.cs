namespace Game;

/// <summary>Folds all changes of gear within a frame into one pass over its badges, at the frame's end.</summary>
public sealed class RedDotService : Singleton<RedDotService>
{
    private bool bowsDirty;
    private bool partsDirty;

    public void MarkWeaponDirty() => bowsDirty = true;

    public void MarkPartsDirty() => partsDirty = true;

    /// <summary>For what both bows and castle parts are improved with.</summary>
    public void MarkGearDirty() => bowsDirty = partsDirty = true;

    public override void OnLateUpdate()
    {
        if (!bowsDirty && !partsDirty)
            return;
        var badges = RedDotManager.Instance;
        if (bowsDirty)
        {
            bowsDirty = false;
            GearBadges.UpdateBows();
            badges.ForceEvaluateAll(RedDotType.WeaponObtain);
        }
        if (partsDirty)
        {
            partsDirty = false;
            GearBadges.UpdateParts();
            badges.ForceEvaluateAll(RedDotType.PartsObtain);
            badges.ForceEvaluateAll(RedDotType.PartCarvingChange);
        }
        GlobalEventModule.EmitEvent(GearEvent.Changed);
    }
}
