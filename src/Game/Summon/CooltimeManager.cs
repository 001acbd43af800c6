using Engine;

namespace Game;

/// <summary>Notices within a second when a wait that is saved as an end time is over, also after a restart.</summary>
public sealed class CooltimeManager : Component
{
    private readonly DB_PlayerGameData data = DB_PlayerGameData.Ins;
    private readonly DB_PrefLong[] adEnds =
    [
        .. Enum.GetValues<Summon_type>().Select(DB_PlayerGameData.Ins.GetAdsCool).OfType<DB_PrefLong>(),
    ];
    private bool isHatching;

    public override void OnWake()
    {
        base.OnWake();
        isHatching = data.eventHatchTime.Value != 0;
        data.eventHatchTime.reporter.Add(_ => isHatching |= data.eventHatchTime.Value != 0, this);
        CheckAllCooldown();
        Run(ct => Frames.Every(Clock.Real, 1, CheckAllCooldown, ct));
    }

    private void CheckAllCooldown()
    {
        var now = Time.Wall.ToUnixTimeSeconds();
        foreach (var end in adEnds)
        {
            // A longer wait comes from a clock that was ahead, and has been set back.
            if (end.Value == 0 || (end.Value > now && end.Value <= now + AdSummons.CooldownSeconds))
                continue;
            end.Value = 0;
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.SummonAdsChange);
        }
        var latestHatching = now + Hatching.Egg.Hours * TimeSpan.SecondsPerHour;
        if (isHatching && data.eventHatchTime.Value > latestHatching)
            data.eventHatchTime.Value = latestHatching;
        if (!isHatching || data.eventHatchTime.Value > now)
            return;
        isHatching = false;
        Hatching.Announce();
    }

    internal sealed class Start : Starter
    {
        public override void Begin(SceneObject life) => life.Add<CooltimeManager>();
    }
}
