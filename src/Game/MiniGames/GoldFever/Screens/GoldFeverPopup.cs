/*
 * Shows the ore tapping game and answers each tap. OnPress asks the model for a hit, picks one of
 * three looks by its kind and plays the sound, punches, coins and text that go with it. Draw
 * refreshes only the bars, the combo and the fever rays; the ore's picture, name and factor change
 * in ShowOre alone, at the start and after a break. Ores is indexed by the model's tier and needs
 * an entry for each.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class GoldFeverPopup : MiniGameScreen<GoldFever>
{
    private const int BreakCoins = 8;
    private const int BreakShards = 12;
    private const float PlainCoinChance = 0.25f;

    // csharpier-ignore
    private static readonly (string Term, string Sprite, Color Shards)[] Ores =
    [
        ("GoldFeverStone",   "gold_fever_ore_stone",   Color.Parse("#9a93a8")),
        ("GoldFeverSilver",  "gold_fever_ore_silver",  Color.Parse("#dfe8f4")),
        ("GoldFeverGold",    "gold_fever_ore_gold",    Color.Parse("#f5c04e")),
        ("GoldFeverDiamond", "gold_fever_ore_diamond", Color.Parse("#8fe0f5")),
        ("GoldFeverCrystal", "gold_fever_ore_crystal", Color.Parse("#d59bf5")),
    ];

    /// <summary>
    /// Where the points of one tap after another rise, from the ore's middle: quick ones would cover each other.
    /// </summary>
    private static readonly Vector2[] PointSpots =
    [
        new(0, 1.25f),
        new(2, 1),
        new(-1.1f, 1.65f),
        new(1.1f, 1.65f),
        new(-2, 1),
    ];

    /// <summary>On the ore, below the points of the next taps.</summary>
    private static readonly Vector2 JackpotSpot = new(0, 0.2f);

    /// <summary>
    /// The numbers are the ore's punch, the score's punch, the coins and the font size, as in Look.
    /// </summary>
    private static readonly Look Plain = new("Touch_to_stat_up", 1.08f, 1.08f, 0, 36, Color.White);
    private static readonly Look Critical = new("Gold_Goblin_kill", 1.18f, 1.22f, 4, 50, new(1, 0.9f, 0.25f));
    private static readonly Look Jackpot = new("GameJackpot", 1.28f, 1.45f, 10, 64, new(1, 0.5f, 0.15f));

    [Wired]
    private TapTarget ore = null!;

    [Wired]
    private Skeleton miner = null!;

    [Wired]
    private Particles oreCoins = null!,
        oreShards = null!;

    [Wired]
    private Template hitEffect = null!;

    [Wired]
    private Label oreName = null!,
        oreFactor = null!;

    [Wired]
    private Slider oreBar = null!,
        feverBar = null!;

    [Wired]
    private ComboFact combo = null!;

    [Wired]
    private FeverLight feverRays = null!;
    private int nextSpot;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoldFeverPopup;

    protected override GoldFever NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        oreCoins.Clear();
        oreShards.Clear();
        ShowOre();
    }

    protected override void OnPress(Vector2 at)
    {
        if (Model.Tap(at) is not { } hit)
        {
            PlaySound("GameMiss");
            return;
        }
        // The model is already on the next tier here, so the new ore is in place before the tap's
        // own effects play on it.
        if (hit.BrokeOre)
            ShowBreak();
        // A jackpot goes before a critical hit: a tap that is both looks like a jackpot, though
        // its points carry both factors.
        var look =
            hit.IsJackpot ? Jackpot
            : hit.IsCritical ? Critical
            : Plain;
        PlaySound(look.Sound);
        PopScore(look.ScorePunch);
        ore.Punch(look.OrePunch, 0.15f, mostDegrees: 6);
        // Plain has 0 coins of its own, so about one plain tap in four throws a single coin and
        // the rest none. Critical hits throw 4 and jackpots 10, with no draw.
        ThrowCoins(look == Plain && Chance.Float(0, 1) < PlainCoinChance ? 1 : look.Coins);
        Field.Play(hitEffect, at);
        if (hit.IsJackpot)
            Field.Shake(0.2f, 0.1f);
        var text = hit.IsJackpot
            ? Texts.Format("GoldFeverJackpot", NumberText.Full(hit.Points))
            : $"+{NumberText.Full(hit.Points)}";
        // Only taps without a jackpot move nextSpot on. They go through the five spots in turn, so
        // the sixth rises where the first did.
        var spot = hit.IsJackpot ? JackpotSpot : PointSpots[nextSpot++ % PointSpots.Length];
        Overlay.ShowText(text, GoldFever.Center + spot, look.Color, look.FontSize, 0.55f);
        SwingPick();
    }

    protected override void Draw(float seconds)
    {
        oreBar.Value = Model.OreProgress;
        feverBar.Value = Model.Fever.Fill;
        combo.Show(Model.Combo, GoldFever.HighestCombo, "x{0:2}");
        // IsPlaying puts the rays out at the end of play even if the fever is still active.
        feverRays.Show(IsPlaying && Model.Fever.IsActive);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        // The label still names the ore reached, since ShowOre rewrites it at each new tier.
        return ResultTexts.Plain((Texts.Get("GoldFeverReached"), oreName.Text));
    }

    private void ShowOre()
    {
        ore.Picture.Sprite = Sprites.Get(Ores[Model.Tier].Sprite);
        ore.PlaceShadow(Model.OreSize, depth: 0.5f);
        oreName.Text = Texts.Get(Ores[Model.Tier].Term);
        oreFactor.Number("x{0}", Model.OreFactor);
    }

    private void ShowBreak()
    {
        PlaySound("UnlockSFX");
        ShowOre();
        oreFactor.Object.Pop(1.8f, 0.4f);
        ThrowCoins(BreakCoins);
        // The shards take the colour of the ore that just broke. Tier has gone up by one before
        // this, so the index is at least 0.
        oreShards.Color = Ores[Model.Tier - 1].Shards;
        oreShards.Emit(BreakShards, GoldFever.Center);
    }

    private void ThrowCoins(int count) => oreCoins.Emit(count, oreCoins.Object.Position);

    private void SwingPick()
    {
        // A swing under way is left to finish; quick taps would otherwise keep starting it afresh.
        if (miner.CurrentName == "attack")
            return;
        miner.PlayOnce("attack", then: "idle");
    }

    private sealed record Look(string Sound, float OrePunch, float ScorePunch, int Coins, float FontSize, Color Color);
}
