using static Game.RedDotKey;

namespace Game;

internal sealed class PassBadges : BadgeSet
{
    /// <summary>In the order of <see cref="PassType"/>.</summary>
    // csharpier-ignore
    private static readonly RedDotKey[] Keys =
    [
        PASS_START, PASS_DAILY, PASS_WEAPON_SUMMON, PASS_CORE_SUMMON, PASS_SKILL_SUMMON, PASS_ZIRER_SUMMON,
        PASS_KILL_SUMMON, PASS_CHUSEOK,
    ];

    public override void Register(RedDotManager badges)
    {
        foreach (var (i, key) in Keys.Index())
        {
            var pass = PassService.Get((PassType)i);
            badges.RegisterCondition(key, () => Unlocks.IsOpen(Feature.Pass) && pass.IsOpen && pass.HasAnyClaimable);
        }
    }
}
