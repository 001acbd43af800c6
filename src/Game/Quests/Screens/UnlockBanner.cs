/*
 * Stages the opening of a gate when a claim leads to a quest that unlocks an announced feature.
 * IsDueAt lets QuestSteps ask beforehand whether there is anything to announce; Show then fills in
 * the feature and plays Open, which ends with Finish, as a click does.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A gate that opens on a new feature. It ends by itself or with a click.</summary>
public sealed class UnlockBanner : GuideEffect
{
    private const float FoldSeconds = 0.25f;
    private const float LockedSeconds = 1;
    private const float JerkSeconds = 0.22f;
    private const float OpenSeconds = 1.6f;

    /// <summary>
    /// The negative width mirrors a wing about its pivot at half its size, so it looks swung open.
    /// </summary>
    private static readonly Vector2 OpenDoor = new(-0.5f, 1);
    /// <summary>
    /// Order matters: if two features open with the same quest, only the earlier row is announced.
    /// </summary>
    private static readonly (Feature Feature, string Term, string Icon)[] Announced =
    [
        (Feature.Castle, "Castle", "icon_castle"),
        (Feature.Territory, "Territory", "item_blueprint"),
        (Feature.Dungeons, "Dungeons", "icon_key"),
        (Feature.Summon, "Summon", "item_zirer_summon_ticket"),
    ];

    [Wired]
    private SceneObject gate = null!,
        padlock = null!,
        light = null!,
        sign = null!;

    [Wired]
    private SceneObject[] door = null!;

    [Wired]
    private Image icon = null!;

    [Wired]
    private Label title = null!;

    [Wired]
    private Particles confetti = null!;

    protected override IEnumerable<GuideMark> Marks => [GuideMark.Unlock];

    public static bool IsDueAt(int quest) => Announced.Any(row => Unlocks.OpensWith(row.Feature, quest));

    public void Click() => Finish();

    // Shown at a claim, while the claimed quest is still the current one.
    protected override void Show(GuideMark mark)
    {
        var next = DB_PlayerGameData.Ins.nowQuestNum.Value + 1;
        // First throws when no row matches, so this effect may be shown only for a quest that
        // passed IsDueAt.
        var (_, term, sprite) = Announced.First(row => Unlocks.OpensWith(row.Feature, next));
        title.Text = Texts.Format("Unlocked", Texts.Get(term));
        icon.Sprite = Sprites.Get(sprite);
        ShowOpen(false);
        // An earlier run leaves the wings swung open, so they are closed again before the gate
        // appears.
        foreach (var wing in door)
            wing.LocalScale = Vector2.One;
        Play(Open);
    }

    private async Task Open(CancellationToken ct)
    {
        var fold = new TweenOptions(Ease.OutBack);
        // UnitX is full width with no height, so the gate unfolds vertically, and folds back the
        // same way at the end.
        gate.ScaleTo(Vector2.One, FoldSeconds, fold, from: Vector2.UnitX);
        await Frames.Delay(Clock.Real, LockedSeconds, ct);
        SoundManager.Instance.Play("SFX/UnlockSFX", Define.Sound.Effect);
        // Waits for the shake to finish, since ShowOpen hides the padlock straight after.
        await padlock.Shake(new Vector2(5, 0), JerkSeconds).Finished(ct);
        ShowOpen(true);
        confetti.Play();
        foreach (var wing in door)
            wing.ScaleTo(OpenDoor, FoldSeconds);
        sign.ScaleTo(Vector2.One, FoldSeconds, fold, from: Vector2.UnitX);
        await Frames.Delay(Clock.Real, OpenSeconds, ct);
        sign.ScaleTo(Vector2.UnitX, FoldSeconds);
        // Awaited so that the gate has folded away before Finish ends the effect.
        await gate.ScaleTo(Vector2.UnitX, FoldSeconds).Finished(ct);
        Finish();
    }

    private void ShowOpen(bool isOpen)
    {
        padlock.SetActive(!isOpen);
        light.SetActive(isOpen);
        sign.SetActive(isOpen);
    }
}
