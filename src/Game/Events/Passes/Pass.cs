using Engine;

namespace Game;

public enum PassType
{
    StartBoostPass,
    DailyPass,
    WeaponSummonPass,
    CoreSummonPass,
    SkillSummonPass,
    ZirerSummonPass,
    KillPass,
    ChuseokPass,
}

public sealed record PassPopupArgs(PassType Pass) : PopupArgs(GameScenePopupIndex.PassPopup);

public sealed class PassEntry
{
    public PassType Pass { get; init; }
    public int Goal { get; init; }
    public Reward Free { get; init; }

    /// <summary>At most two.</summary>
    public Reward[] Premium { get; init; } = [];

    /// <summary>Pinned at the edge of the list while it is out of sight.</summary>
    public bool Featured { get; init; }
}

/// <summary>
/// A ladder of steps that one counter climbs. Each step, counted from 0, has a free reward and, for those who bought
/// the pass, premium ones. Either track is claimed in order, so its cell is the number of steps claimed.
/// </summary>
public sealed record Pass(
    PassType Type,
    string ProductId,
    RedDotKey Badge,
    RedDotType BadgeGroup,
    Func<long> Counter,
    DB_PrefInt PremiumOwned,
    DB_PrefInt FreeReceived,
    DB_PrefInt PremiumReceived
)
{
    public IReadOnlyList<PassEntry> Steps { get; } =
    [.. Assets.Table<PassEntry>().Where(step => step.Pass == Type).OrderBy(step => step.Goal)];

    public string Name => Texts.Get($"PassName{(int)Type + 1}");
    public ShopProduct Product => ShopProduct.Get(ProductId);
    public bool IsOpen => Type != PassType.ChuseokPass || QVGameSetting.Ins.i_pass_chuseok_open == 1;
    public bool IsPremium => PremiumOwned.Value != 0;
    public int CurrentValue => (int)Math.Clamp(Counter(), 0, int.MaxValue);
    public int ReachedSteps => Steps.Count(IsReached);
    public int FreeClaimed => Math.Clamp(FreeReceived.Value, 0, Steps.Count);
    public int PremiumClaimed => Math.Clamp(PremiumReceived.Value, 0, Steps.Count);

    /// <summary>The leading steps that have nothing left for this player.</summary>
    public int CompleteSteps => IsPremium ? Math.Min(FreeClaimed, PremiumClaimed) : FreeClaimed;
    public bool HasAnyClaimable => CompleteSteps < ReachedSteps;

    public bool IsReached(PassEntry step) => CurrentValue >= step.Goal;

    public bool CanClaimFree(int step) => step >= FreeClaimed && IsReached(Steps[step]);

    public bool CanClaimPremium(int step) => IsPremium && step >= PremiumClaimed && IsReached(Steps[step]);

    public List<Reward> ClaimAll() => ClaimUpTo(ReachedSteps - 1);

    /// <summary>Pays what is open on both tracks of a reached step and of all before it.</summary>
    public List<Reward> ClaimUpTo(int step)
    {
        if (step < CompleteSteps || step >= ReachedSteps)
            return [];
        var due = Rewards.Merge(Enumerable.Range(0, step + 1).SelectMany(OpenRewardsOf));
        FreeReceived.Value = Math.Max(FreeClaimed, step + 1);
        if (IsPremium)
            PremiumReceived.Value = Math.Max(PremiumClaimed, step + 1);
        return Rewards.Pay(due, DiaGainSource.Pass);
    }

    private IEnumerable<Reward> OpenRewardsOf(int step)
    {
        var premium = CanClaimPremium(step) ? Steps[step].Premium : [];
        return CanClaimFree(step) ? [Steps[step].Free, .. premium] : premium;
    }
}
