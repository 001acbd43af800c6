/*
 * Runs the weapon page, where a weapon is summoned and its slot enchanted; the rules, costs and
 * chances come from ZirerWeaponUpgrades. The Ask methods check for a refusal and open a confirming
 * window, and the Run methods check again, perform the upgrade, redraw and play the outcome.
 * Redraw also updates the buttons inside the windows, so they stay current while a window is open.
 */
using Engine;
using static Game.ZirerWeaponUpgrades;

namespace Game.Screens;

/// <summary>The weapon page, with the two windows that confirm a summon and enchant the slot.</summary>
public sealed class ZirerSignatureWeaponUI : ZirerPage
{
    private const float PunchStrength = 0.2f;
    private const float PunchSeconds = 0.4f;
    private const float VibrationStrength = 0.5f;
    private const float VibrationSeconds = 0.5f;

    [Wired]
    private ZirerWeaponList offered = null!;

    [Wired]
    private ZirerWeaponView held = null!;

    [Wired]
    private PushButton lockButton = null!;

    [Wired]
    private SceneObject upgradeButtons = null!,
        tooEarlyNote = null!;

    [Wired]
    private PushButton summonButton = null!,
        enchantButton = null!;

    [Wired]
    private ZirerEquipInfoPopup weaponInfo = null!;

    [Wired]
    private ModalPanel changeWindow = null!;

    [Wired]
    private ZirerWeaponView replaced = null!;

    [Wired]
    private PushButton confirmSummon = null!;

    [Wired]
    private ModalPanel enchantWindow = null!;

    [Wired]
    private Slider slotGauge = null!;

    [Wired]
    private PushButton confirmEnchant = null!;

    [Wired]
    private ZirerOutcome weaponOutcome = null!;

    private Tween punch;

    public override bool IsOffered => HasWeapons(Number);

    public override void OnWake()
    {
        base.OnWake();
        offered.Clicked.Add(weaponInfo.Open, this);
        confirmSummon.Clicked.Add(RunSummon, this);
        confirmEnchant.Clicked.Add(RunEnchant, this);
        // Both kinds of money are watched, since either can change what the buttons allow.
        Follow(MoneyVisualType.SpiritCore);
        Follow(MoneyVisualType.SpiritSoul);
    }

    /// <summary>
    /// Cuts short an outcome that is still playing when the page goes out of use.
    /// </summary>
    public override void OnDisable()
    {
        base.OnDisable();
        weaponOutcome.Stop();
    }

    public override void Redraw()
    {
        var weapon = ZirerWeapons.HeldBy(Number);
        offered.Show(weapon);
        held.Show(weapon);
        lockButton.Image!.Sprite = Sprites.Get(Data.IsZirerWeaponSummonLocked(Number) ? "lock" : "lock_open");
        upgradeButtons.SetActive(IsOpen(Number));
        tooEarlyNote.SetActive(!IsOpen(Number));

        var (souls, cores) = EnchantCosts(Number);
        // The button on the page and the one in its window get the same refusal and price, so they
        // cannot disagree.
        foreach (var button in (PushButton[])[summonButton, confirmSummon])
            ShowOffer(button, WhyNoSummon(Number), SummonCost);
        foreach (var button in (PushButton[])[enchantButton, confirmEnchant])
        {
            button.Words.Text = Data.IsMaxLevelWeaponSlot(Number)
                ? Texts.Get("StatStarMaxLevel")
                : Texts.Format("ZirerEnchant", EnchantPercent(Number));
            // Souls come first because ShowOffer matches costs to price fields by position.
            ShowOffer(button, WhyNoEnchant(Number), souls, cores);
        }
        var level = ZirerWeapons.SlotLevel(Number);
        slotGauge.Value = (float)level / MaxSlotLevel;
        slotGauge.Object.InChildren<Label>()!.Text = LevelText.Of(level, MaxSlotLevel);
    }

    /// <summary>
    /// With no weapon held, the window opens on the first one offered, so the companion must have
    /// at least one on offer.
    /// </summary>
    public void OpenInfo() => weaponInfo.Open(ZirerWeapons.HeldBy(Number) ?? ZirerWeapons.OfferedTo(Number)[0]);

    public void ToggleLock()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        Data.SetZirerWeaponSummonLock(Number, !Data.IsZirerWeaponSummonLocked(Number));
        Redraw();
    }

    public void AskSummon()
    {
        // The punch only points at the lock as the likely cause; whether the summon goes ahead is
        // decided by WhyNoSummon below.
        if (Data.IsZirerWeaponSummonLocked(Number))
        {
            // Ends a punch still under way, so that quick presses do not run two on the same
            // button.
            punch.Cancel();
            punch = lockButton.Object.Punch(PunchStrength, PunchSeconds);
        }
        if (Refuses(WhyNoSummon(Number)))
            return;
        // With empty hands there is nothing to lose, so the summon runs without the window.
        // Otherwise the window shows the weapon about to be replaced.
        if (ZirerWeapons.HeldBy(Number) is not { } weapon)
        {
            RunSummon();
            return;
        }
        changeWindow.Open();
        replaced.Show(weapon);
    }

    public void AskEnchant()
    {
        if (!Refuses(WhyNoEnchant(Number)))
            enchantWindow.Open();
    }

    /// <summary>
    /// Shows a refusal as a dimmed look and fills the prices below the button. It needs at least
    /// one cost and one Price child, and the first cost alone decides whether the whole price group
    /// is visible. Costs and prices are paired in order, up to the shorter list.
    /// </summary>
    private static void ShowOffer(PushButton button, string? refusal, params Cost[] costs)
    {
        button.LooksOff = refusal != null;
        List<Price> prices = [];
        button.Object.InChildren(prices);
        prices[0].Object.Parent!.SetActive(costs[0].Amount > 0); // the top level has no price
        foreach (var (price, cost) in prices.Zip(costs))
            price.Show(cost);
    }

    private void RunSummon()
    {
        // Checked again because money or the lock may have changed since the window opened. A null
        // from Summon also ends here, before anything is closed or played.
        if (Refuses(WhyNoSummon(Number)) || Summon(Number) is not { } weapon)
            return;
        changeWindow.Close();
        Redraw();
        SoundManager.PlayInterface(weapon.IsSignature ? "SFX/WeaponSuccess" : "SFX/WeaponFail");
        if (weapon.IsSignature)
            Celebrate(weapon.WeaponName);
        else
            weaponOutcome.Announce(weapon.WeaponName);
    }

    /// <summary>
    /// Enchant has three results: null means that nothing was done and ends the method, false is a
    /// failed attempt, and true is a risen level. Both attempts redraw the page.
    /// </summary>
    private void RunEnchant()
    {
        if (Refuses(WhyNoEnchant(Number)) || Enchant(Number) is not { } hasRisen)
            return;
        Redraw();
        SoundManager.PlayInterface(hasRisen ? "SFX/EnchantSuccess" : "SFX/EnchantFail");
        // Read after the attempt. The window stays open for another try, whether this one rose or
        // failed, until the slot is at its top level.
        var isAtMax = Data.IsMaxLevelWeaponSlot(Number);
        if (isAtMax)
            enchantWindow.Close();
        if (hasRisen)
            Celebrate(isAtMax ? Texts.Get("StatStarMaxLevel") : LevelText.Of(ZirerWeapons.SlotLevel(Number)));
        else
            weaponOutcome.Regret(Texts.Get("ZirerEnchantFailed"));
    }

    /// <summary>
    /// Adds vibration to the outcome; only a signature weapon and a successful enchantment get it.
    /// </summary>
    private void Celebrate(string text)
    {
        weaponOutcome.Celebrate(text);
        App.Current.Device.Vibrate(VibrationStrength, VibrationSeconds);
    }
}
