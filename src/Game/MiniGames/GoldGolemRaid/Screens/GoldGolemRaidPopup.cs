/*
 * Shows the golem fight and turns presses into strikes. Strike lets the model settle each blow
 * first, then plays the outcome through ShowHit and, when a part breaks, ShowBreak. Draw copies
 * the values that move between blows, such as cursor, health and rage, from the model. Score,
 * combo and broken parts live only in the model, while this class keeps the looks, places and
 * pictures that go with them.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class GoldGolemRaidPopup : MiniGameScreen<GoldGolemRaid>
{
    private const int BreakCoins = 8;
    private const int BreakShards = 16;
    private const int PerfectShards = 7;

    /// <summary>Among <see cref="Targets"/>.</summary>
    private const int Body = 1;

    /// <summary>By the number of broken parts.</summary>
    private static readonly string[] Pictures = ["whole", "no_arm", "no_chest", "beaten"];

    /// <summary>
    /// Indexed by the model's Target, so the order must match its hit counts: arm, body, head.
    /// Pictures needs one entry more, because it is indexed by broken parts, which run from 0 to 3.
    /// </summary>
    private static readonly (string Term, Vector2 Place)[] Targets =
    [
        ("GolemArm", new(2.6f, 1.63f)),
        ("GolemBody", new(0, 0.73f)),
        ("GolemHead", new(0, 2.73f)),
    ];

    /// <summary>
    /// Without a term the points are shown as a bare number, such as "+10".
    /// </summary>
    private static readonly Look Plain = new(null, 1.06f, 1, 28, Color.White, new(1, 0.8f, 0.72f));
    private static readonly Look Perfect = new("GolemPerfect", 1.18f, 4, 40, new(1, 0.9f, 0.25f), new(1, 0.85f, 0.45f));
    private static readonly Look Execute = new("GolemExecute", 1.18f, 8, 50, new(1, 0.35f, 0.15f), new(1, 0.5f, 0.35f));

    [Wired]
    private TapTarget golem = null!;

    [Wired]
    private Particles golemCoins = null!,
        golemChips = null!,
        golemShards = null!;

    [Wired]
    private Template hitEffect = null!;

    [Wired]
    private Label targetName = null!;

    [Wired]
    private Slider healthBar = null!,
        rageBar = null!;

    [Wired]
    private ComboFact combo = null!;

    [Wired]
    private FeverLight feverRays = null!;

    [Wired]
    private SceneObject cursor = null!;

    [Wired]
    private Image zone = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoldGolemRaidPopup;

    private string TargetName => Texts.Get(Targets[Model.Target].Term);

    /// <summary>Where a blow lands: on the part under attack, or on the body that is left of a beaten golem.</summary>
    private Vector2 HitPlace => Targets[Model.IsDefeated ? Body : Model.Target].Place;

    public void Strike()
    {
        // A press that doesn't count must return before the model is struck, or it would still
        // score and change the combo.
        if (!CountPress())
            return;
        // Read before the strike, because a breaking blow moves the target on. The 12th perfect
        // hit on the arm turns Target from 0 to 1, and its shards would fly from the body.
        var place = HitPlace;
        var hit = Model.Strike();
        if (hit.BrokePart)
            ShowBreak(place);
        PlaySound(hit.IsPerfect ? "Gold_Goblin_kill" : "GameMiss");
        // Raging is tested first, since a raging hit is also reported as perfect and would
        // otherwise get the lesser look.
        ShowHit(
            hit.IsRaging ? Execute
                : hit.IsPerfect ? Perfect
                : Plain,
            NumberText.Full(hit.Points)
        );
        if (!hit.IsPerfect)
            return;
        Field.Play(hitEffect, place);
        golemChips.Emit(PerfectShards, place);
        zone.Object.Pop(1.25f);
        Tween.Value(zone.Object, 1, 0, 0.2f, flash => zone.Flash = flash);
    }

    protected override GoldGolemRaid NewModel(Random random) => new();

    protected override void OnReady()
    {
        golemCoins.Clear();
        golemShards.Clear();
        ShowGolem();
    }

    protected override void Draw(float seconds)
    {
        // Runs from -300 to 300 pixels; a strike within 45 of the middle is perfect.
        cursor.LocalPosition = new Vector2(Model.Cursor, 0);
        healthBar.Value = Model.TargetHealth;
        rageBar.Value = Model.Rage.Fill;
        combo.Show(Model.Combo, GoldGolemRaid.HighestCombo);
        feverRays.Show(IsPlaying && Model.Rage.IsActive);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        return Model.IsDefeated
            ? new ResultTexts(Texts.Get("GolemDefeated"))
            : ResultTexts.Plain((Texts.Get("GolemLastTarget"), TargetName));
    }

    private void ShowHit(Look look, string points)
    {
        var picture = golem.Picture;
        golem.Punch(look.Punch, 0.14f, mostDegrees: 4);
        // The tint fades from the flash colour to white, which leaves the picture in its own
        // colours.
        Tween.Value(picture.Object, 0, 1, 0.12f, share => picture.Color = Color.Lerp(look.Flash, Color.White, share));
        golemCoins.Emit(look.Coins, golem.Object.Position);
        var text = look.Term == null ? "+" + points : Texts.Format(look.Term, points);
        var above = new Vector2(Chance.Float(-1.1f, 1.1f), Chance.Float(0.9f, 1.4f));
        Overlay.ShowText(text, golem.Object.Position + above, look.Color, look.FontSize, 0.55f);
    }

    private void ShowGolem()
    {
        // After the last break this picks "beaten" at index 3, while the target's name stays that
        // of the head.
        golem.Picture.Sprite = Sprites.Get("gold_golem_raid_" + Pictures[Model.BrokenParts]);
        targetName.Text = Texts.Format("GolemTarget", TargetName);
    }

    private void ShowBreak(Vector2 place)
    {
        PlaySound("GameJackpot");
        ShowGolem();
        golemCoins.Emit(BreakCoins, golem.Object.Position);
        golemShards.Emit(BreakShards, place);
        Field.Shake(0.3f, 0.2f);
        // The model has already counted the break, so this holds on the very blow that fells the
        // head.
        if (Model.IsDefeated)
            Banner.Show(Texts.Get("GolemDefeated"));
    }

    private sealed record Look(string? Term, float Punch, int Coins, float FontSize, Color Color, Color Flash);
}
