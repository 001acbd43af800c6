using Engine;

namespace Game.Screens;

/// <summary>The guardian stars: a constellation of ten that lights up level by level, once for each tier.</summary>
public sealed class StatStarPopup : Component
{
    private const float TierPauseSeconds = 0.5f;

    [Wired]
    private GuardianStar[] star = null!;

    [Wired]
    private Label tier = null!,
        level = null!;

    [Wired]
    private StatRow dexterity = null!,
        criticalRate = null!,
        criticalDamage = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private PushButton raiseButton = null!;

    [Wired("raiseButton")]
    private HoldRepeatButton hold = null!;

    [Wired]
    private Particles confetti = null!;
    private bool showsFinishedTier;

    public override void OnWake()
    {
        base.OnWake();
        hold.Action = LevelUpStat;
        Items.Watch(MoneyVisualType.HeroStone, ShowPrice, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        showsFinishedTier = false;
        Refresh();
    }

    private void LevelUpStat()
    {
        if (showsFinishedTier || !Observatory.LevelUp())
        {
            hold.StopHold();
            return;
        }
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        showsFinishedTier = Observatory.Level % Observatory.StarsPerTier == 0;
        Refresh();
        star[(Observatory.Level - 1) % Observatory.StarsPerTier].Sparkle();
        if (showsFinishedTier)
            Run(FinishTier, Until.Inactive);
    }

    private async Task FinishTier(CancellationToken ct)
    {
        hold.StopHold();
        confetti.Play();
        SoundManager.PlayInterface("SFX/LevelUp");
        await Frames.Delay(Clock.Real, TierPauseSeconds, ct);
        showsFinishedTier = false;
        Refresh();
    }

    private void Refresh()
    {
        var now = Observatory.Level;
        var lit = showsFinishedTier || Observatory.IsMax ? star.Length : now % star.Length;
        for (var i = 0; i < star.Length; i++)
            star[i].Show(now - lit + i + 1, isLit: i < lit, i > 0 ? star[i - 1] : null);
        tier.Text = Texts.Format("StarTier", now / Observatory.StarsPerTier);
        level.Text = $"{now} / {Observatory.MaxLevel}";
        ShowTotal(dexterity, StatString.Dexterity);
        ShowTotal(criticalRate, StatString.CriticalP);
        ShowTotal(criticalDamage, StatString.CriticalD);
        ShowPrice();

        void ShowTotal(StatRow row, StatString stat)
        {
            var (total, next) = (TotalAt(stat, now), TotalAt(stat, Math.Min(now + 1, Observatory.MaxLevel)));
            row.Show(total, next == total ? "" : StatLimits.NextText(stat, next));
        }

        static string TotalAt(StatString stat, int level) => GuardianStar.Gain(stat, Observatory.Total(stat, level));
    }

    private void ShowPrice()
    {
        price.Object.SetActive(!Observatory.IsMax);
        price.ShowAgainstHeld(Observatory.NextCost);
        raiseButton.Words.Text = Texts.Get(Observatory.IsMax ? "GoldMax" : "StatRaise");
        raiseButton.RefuseBecause(Observatory.IsMax ? Texts.Get("StatStarMaxLevel") : Observatory.NextCost.Shortage);
    }
}
