using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>An egg of the guide: the player knocks, a companion hatches, and a click ends it.</summary>
public sealed class BaseHatchEffect : GuideEffect
{
    /// <summary>Values of the settings <c>i_guide_hatch_…</c>; any other offers both buttons.</summary>
    private const int OneButton = 1;
    private const int NoButton = 2;

    private const float WobbleSeconds = 0.14f;
    private const float RiseSeconds = 0.4f;

    private static readonly float[] Wobbles = [4, -7, 10, -13];
    private static readonly Vector2 LidFlight = new(320, 300);

    private static readonly Dictionary<GuideMark, (int Companion, Func<QVGameSetting, int> Offer)> Eggs = new()
    {
        [GuideMark.FirstEgg] = (0, settings => settings.i_guide_hatch_1),
        [GuideMark.SecondEgg] = (60, settings => settings.i_guide_hatch_2),
        [GuideMark.ThirdEgg] = (30, settings => settings.i_guide_hatch_3),
        [GuideMark.NestEgg] = (80, settings => settings.i_guide_hatch_4),
    };

    [Wired]
    private SceneObject egg = null!,
        stirring = null!,
        hatched = null!,
        shell = null!,
        sign = null!,
        hint = null!,
        touchObj = null!,
        greenButton = null!,
        redButton = null!;

    [Wired]
    private Image lid = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;

    [Wired]
    private Label title = null!;

    [Wired]
    private Particles confetti = null!;

    protected override IEnumerable<GuideMark> Marks => Eggs.Keys;

    public void Click()
    {
        if (touchObj.ActiveSelf)
            Knock();
        else if (hint.ActiveSelf)
            Finish();
    }

    public void Knock() => Play(Hatch);

    protected override void Show(GuideMark mark)
    {
        var number = Eggs[mark].Companion;
        var offer = Eggs[mark].Offer(QVGameSetting.Ins);
        touchObj.SetActive(offer == NoButton);
        greenButton.SetActive(offer != NoButton);
        redButton.SetActive(offer is not (NoButton or OneButton));
        companion.Load(number);
        title.Text = Texts.Format("GuideHatched", Zirers.ZirerName(number));
        ShowHatched(false);
        hint.SetActive(false);
        egg.LocalAngle = 0;
        egg.ScaleTo(1, RiseSeconds, new TweenOptions(Ease.OutBack), from: 0);
    }

    private async Task Hatch(CancellationToken ct)
    {
        foreach (var prompt in (SceneObject[])[touchObj, greenButton, redButton])
            prompt.SetActive(false);
        SoundManager.PlayInterface("SFX/ZirerHatching");
        foreach (var angle in Wobbles)
            await egg.TurnTo(angle, WobbleSeconds).Finished(ct);
        ShowHatched(true);
        confetti.Play();
        lid.Object.MoveTo(LidFlight, RiseSeconds, new TweenOptions(Ease.OutQuad), from: Vector2.Zero);
        lid.Object.TurnTo(-70, RiseSeconds, from: 0);
        lid.FadeTo(0, RiseSeconds, new TweenOptions(Ease.InQuad), from: 1);
        var rise = new TweenOptions(Ease.OutBack);
        sign.ScaleTo(Vector2.One, RiseSeconds, rise, from: Vector2.UnitX);
        await companion.Object.ScaleTo(1, RiseSeconds, rise, from: 0.3f).Finished(ct);
        hint.SetActive(true);
    }

    private void ShowHatched(bool isHatched)
    {
        egg.SetActive(!isHatched);
        stirring.SetActive(!isHatched);
        foreach (var part in (SceneObject[])[hatched, shell, sign])
            part.SetActive(isHatched);
    }
}
