/*
 * Puts the peg shooting game on screen. A press starts an aim, a drag redraws the dotted path and
 * a release fires; isAiming links the three, so a press made while no shot was possible cannot
 * fire later. The model keeps the ball, the pegs and the counts. Draw copies that lasting state to
 * the views, while the handlers added in OnReady answer single events with sounds, effects and
 * texts.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class GoblinPegsPopup : MiniGameScreen<GoblinPegs>
{
    [Wired]
    private Skeleton hero = null!;

    [Wired]
    private Template peg = null!;

    [Wired]
    private SceneObject ball = null!,
        bucket = null!;

    [Wired]
    private SceneObject[] dot = null!;

    [Wired]
    private Particles fallingLeaves = null!;

    [Wired]
    private Template gemEffect = null!,
        goblinEffect = null!,
        lastGoblinEffect = null!;

    [Wired]
    private GameFact arrowsLeft = null!;

    [Wired]
    private StockRow stock = null!;

    [Wired]
    private GameFact goblinsLeft = null!;

    [Wired]
    private SceneObject comboPlate = null!;

    [Wired]
    private Label comboText = null!;

    [Wired]
    private SceneObject giveUpButton = null!;
    private PieceViews<GoblinPegs.Peg, GoblinPegView> pegs = null!;

    /// <summary>Whether the press that lasts began while a shot was possible.</summary>
    private bool isAiming;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoblinPegsPopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        // Rocking leaves the sprites alone; a peg that becomes lit gets its new look from ShowHit,
        // which dresses it again.
        pegs = new(peg, Field.Object, (view, _) => view.Rock(), (view, piece) => view.Dress(piece));
    }

    public void GiveUp() => Model.End();

    protected override GoblinPegs NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        ArcherLook.Dress(hero, ArcherLook.RedClothes);
        hero.Play("aiming", loop: true);
        ShowAim(null);
        Model.Hit.Add(hit => ShowHit(hit.Peg, hit.Points));
        Model.Popped.Add(ShowPop);
        Model.Caught.Add(ShowCatch);
    }

    protected override void OnPlay() => Hint.Text = Texts.Get("GoblinPegsHint");

    protected override void OnPress(Vector2 at)
    {
        // Settled once per press: if a shot becomes possible while the press lasts, this press
        // still shows no path and fires nothing.
        isAiming = Model.CanAim;
        OnDrag(at);
    }

    protected override void OnDrag(Vector2 at) => ShowAim(isAiming ? GoblinPegs.Aim(at) : null);

    protected override void OnRelease(Vector2 at)
    {
        ShowAim(null);
        // Fire may refuse too. Then the hint, the banner and the hero's pose stay as they were,
        // and only the dots are gone.
        if (!isAiming || !Model.Fire(at))
            return;
        Hint.Text = "";
        Banner.Hide();
        PlaySound("BowRelease");
        hero.PlayOnce("attack", then: "aiming");
    }

    protected override void Draw(float seconds)
    {
        pegs.Show(Model.Pegs);
        // With no ball in flight the hidden object is put at the shooter.
        ball.LocalPosition = Model.Ball?.Position ?? GoblinPegs.Shooter;
        ball.SetActive(Model.Ball != null);
        bucket.LocalPosition = new Vector2(Model.BucketX, GoblinPegs.BucketY);
        arrowsLeft.Value.Number("x{0}", Model.ArrowsLeft);
        stock.Show(Model.ArrowsLeft);
        goblinsLeft.Value.Number("x{0}", Model.GoblinsLeft);
        // The plate needs both a ball in flight and a first hit, so it goes away with the ball.
        comboPlate.SetActive(Model.Ball != null && Model.HitsInShot > 0);
        giveUpButton.SetActive(IsPlaying);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        if (!Model.IsCleared)
            PlaySound("GameLost");
        var goblins = Model.IsCleared
            ? (Texts.Get("GoblinPegsSwept"), $"+{NumberText.Full(GoblinPegs.ClearBonus)}")
            : (Texts.Get("GoblinPegsLeft"), Texts.Format("GoblinPegsCount", Model.GoblinsLeft));
        return new ResultTexts(Texts.Get(Model.IsCleared ? "GoblinPegsCleared" : "GoblinPegsEnded"), goblins);
    }

    private void ShowAim(Vector2? direction)
    {
        // Take keeps the path within the dots there are. With 10 dots and a path of 6 points, dots
        // 0 to 5 show and 6 to 9 are hidden; a null direction gives an empty path and hides them
        // all.
        Vector2[] path = direction is { } aim ? [.. GoblinPegs.Preview(aim).Take(dot.Length)] : [];
        for (var i = 0; i < dot.Length; i++)
        {
            dot[i].SetActive(i < path.Length);
            // Past the end of the path this is the zero vector, which does not show because that
            // dot is inactive.
            dot[i].LocalPosition = path.ElementAtOrDefault(i);
        }
        // Null leaves the hero's facing alone, so after a release he still looks the way he last
        // aimed.
        if (direction != null)
            hero.Mirrored = direction.Value.X < 0;
    }

    private void ShowHit(GoblinPegs.Peg hit, int points)
    {
        pegs.ViewOf(hit)?.ShowHit(hit);
        comboText.Text = Texts.Format("GoblinPegsCombo", Model.HitsInShot, Model.Combo);
        comboText.Object.Pop(1.3f);
        Overlay.ShowText(
            $"+{NumberText.Full(points)}",
            hit.Position,
            Model.Combo > 1 ? Palette.Critical : Palette.Cream,
            20
        );
        if (!hit.IsGoblin)
            return;
        PlaySound("Gold_Goblin_kill");
        Field.Shake(0.15f, 0.12f);
        // Relies on the model having counted this hit before it reports it; otherwise the last
        // goblin would fall without its celebration.
        if (Model.IsCleared)
            ShowLastGoblin(hit);
    }

    private void ShowLastGoblin(GoblinPegs.Peg last)
    {
        PlaySound("GameJackpot");
        Field.Shake(0.3f, 0.25f);
        Field.Play(lastGoblinEffect, last.Position);
        fallingLeaves.Play();
        Banner.Show(Texts.Get("GoblinPegsAllHit"));
    }

    private void ShowPop(GoblinPegs.Peg popped)
    {
        PlaySound("BoxOpenSFX");
        Field.Play(popped.IsGoblin ? goblinEffect : gemEffect, popped.Position);
    }

    private void ShowCatch()
    {
        PlaySound("Reward");
        bucket.Squash(new Vector2(1.15f, 0.8f));
        Banner.Show(Texts.Get("GoblinPegsCatch"));
    }
}
