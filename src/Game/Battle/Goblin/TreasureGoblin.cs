/*
 * Runs one visit of the goblin, from the moment its object is enabled until it disables itself.
 * Late updates count the time down, keep the canvas picture over a point of the battlefield and
 * choose the animation. The claim methods pass through BeginClaim, so one visit pays once, and
 * then Pay hands over the rewards and ends the visit. Vanish hides the body at once and the whole
 * object a little later.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// The visitor that keeps up with the castle for half a minute and offers its gold when clicked. It is drawn on a
/// canvas, so that it is a button and a target of the guide like any other.
/// </summary>
public sealed class TreasureGoblin : Component
{
    private const float LifetimeSeconds = 30;
    private const float TiredSeconds = 3;
    private const float VanishSeconds = 0.7f;
    private const int AdPlacement = 1015;
    private const int IconsPerReward = 10;

    /// <summary>From the battlefield's moving root.</summary>
    private static readonly Vector2 FeetOffset = new(5.83f, -2.81f);
    /// <summary>
    /// This lies 0.51 above the feet; the puffs and the reward icons start here.
    /// </summary>
    private static readonly Vector2 ChestOffset = new(5.83f, -2.3f);

    [Wired]
    private SceneObject goblinBody = null!;

    [Wired]
    private SceneFigure goblin = null!;

    [Wired]
    private Label seconds = null!;

    [Wired]
    private GoblinRewardPopup rewardPopup = null!;

    [Wired]
    private Template puff = null!;
    private float secondsLeft;
    /// <summary>
    /// Stays set after a payment until the next visit; a cancelled ad clears it.
    /// </summary>
    private bool isClaiming;

    private static SceneObject MovingRoot => Battlefield.Instance.MoveObject;

    public override void OnEnable()
    {
        base.OnEnable();
        secondsLeft = LifetimeSeconds;
        isClaiming = false;
        goblinBody.SetActive(true);
        SharedEffects.Instance.Play(puff, MovingRoot.Position + ChestOffset);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // A visit can also be ended from outside, as when the stage changes. A popup left open
        // would offer a claim without a goblin and would stop the next visit's countdown.
        rewardPopup.Object.SetActive(false);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // After Vanish the object lives on for a moment, and without this check it would vanish
        // again each frame.
        if (!goblinBody.ActiveSelf)
            return;
        // The time stands still while the player reads the offer, watches an ad or is held by the
        // guide.
        if (!rewardPopup.Object.ActiveSelf && !isClaiming && !Guide.KeepsPlayerAway)
            secondsLeft -= Time.Delta;
        seconds.Number("{0}", MathF.Ceiling(secondsLeft));
        // The battlefield and the canvas have different spaces, so the point goes through screen
        // coordinates.
        goblinBody.Position = goblinBody.Space!.FromScreen(
            MovingRoot.Space!.ToScreen(MovingRoot.Position + FeetOffset)
        );
        // Running comes first: with 2 seconds left the goblin still runs if the castle moves.
        var animation =
            Battlefield.Instance.castle.IsMoving ? "run"
            : secondsLeft < TiredSeconds ? "tired"
            : "doridori";
        goblin.Figure.Loop(animation);
        if (secondsLeft <= 0)
            Vanish();
    }

    public void OpenPopup()
    {
        Guide.HidePing();
        rewardPopup.Open();
    }

    public void ClaimFree()
    {
        if (BeginClaim())
            Pay(withExtras: false);
    }

    public void ClaimFirst()
    {
        if (BeginClaim())
            Pay(withExtras: true);
    }

    public void ClaimAfterAd()
    {
        // Cancelling frees the claim, so the player can choose again and the countdown can go on.
        if (BeginClaim())
            QVAds.Ins.ShowRewardedAd(AdPlacement, () => Pay(withExtras: true), cancel: () => isClaiming = false);
    }

    private bool BeginClaim()
    {
        if (isClaiming)
            return false;
        isClaiming = true;
        return true;
    }

    private void Pay(bool withExtras)
    {
        foreach (var reward in GoblinRewards.Pay(withExtras))
            UIVfxManager.Instance.Play(
                reward.Type,
                IconsPerReward,
                MovingRoot.Space!,
                MovingRoot.Position + ChestOffset
            );
        QuestManager.Instance.ProgressQuest("ClaimAdsReward", 1);
        SoundManager.Instance.Play(Assets.Get<EffectSoundData>().GoldGoblinKill, Define.Sound.Effect);
        rewardPopup.Close();
        Vanish();
    }

    private void Vanish()
    {
        goblinBody.SetActive(false);
        SharedEffects.Instance.Play(puff, MovingRoot.Position + ChestOffset);
        // The wait is bound to the object being active, so an earlier switch-off ends it and it
        // can't cut the next visit short.
        Run(
            async ct =>
            {
                await Frames.Delay(Clock.Game, VanishSeconds, ct);
                Object.SetActive(false);
            },
            Until.Inactive
        );
    }
}
