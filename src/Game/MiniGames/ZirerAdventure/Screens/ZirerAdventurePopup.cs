/*
 * Shows a fight in which a chosen companion shoots at one monster after another. OnReady opens the
 * choice and subscribes to the model's signals; Choose sets the companion and starts the game, and
 * OnPlay swaps the choice for the fight. From then on Draw copies levels, charge and health, while
 * hits, kills and level-ups arrive as signals with their own effects. A single monster view and a
 * single shot object are used again for each monster and shot.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class ZirerAdventurePopup : MiniGameScreen<ZirerAdventure>
{
    private const float ShotSeconds = 0.12f;

    /// <summary>
    /// Where a shot starts, in the same space as the monster's Middle, where it ends.
    /// </summary>
    private static readonly Vector2 Muzzle = new(-1.2f, -0.6f);
    private static readonly Vector2 HitSquash = new(1.15f, 0.9f);
    private static readonly Color CheerYellow = new(1, 0.9f, 0.3f);
    private static readonly Color BossRed = new(1, 0.4f, 0.3f);

    [Wired]
    private SceneObject choice = null!,
        fighters = null!,
        panels = null!;

    [Wired]
    private FieldPiece hero = null!;

    [Wired]
    private SceneObject aura = null!,
        shot = null!;

    [Wired]
    private AdventureMonsterView monster = null!;

    [Wired]
    private SceneObject monsterPlate = null!;

    [Wired]
    private Label monsterName = null!;

    [Wired]
    private Slider monsterHealth = null!;

    [Wired]
    private Label stageText = null!,
        heroName = null!,
        levelText = null!;

    [Wired]
    private Slider experienceBar = null!,
        cheerBar = null!;

    [Wired]
    private PushButton ultimateButton = null!;

    [Wired]
    private SceneObject ultimateLight = null!,
        ultimateText = null!;

    [Wired]
    private Template hitEffect = null!,
        deathEffect = null!,
        bossEffect = null!,
        levelEffect = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ZirerAdventurePopup;
    /// <summary>
    /// The choice of a companion opens the game instead, through Choose.
    /// </summary>
    protected override bool HasReadyWindow => false;

    public void Choose(int companion)
    {
        // The companion must be set before the start, because OnPlay reads the name and figure
        // from Model.Hero.
        Model.Choose(companion);
        StartGame();
    }

    public void UseUltimate()
    {
        // TryUltimate comes second, so it is not called at all outside play. Its effects appear
        // only when the model accepts.
        if (!IsPlaying || !Model.TryUltimate())
            return;
        PlaySound("ZirerEvolution");
        Field.Shake(0.25f, 0.08f);
        ultimateText.Pop(2.2f, 0.5f);
    }

    protected override ZirerAdventure NewModel(Random random) => new();

    protected override void OnReady()
    {
        ShowChoice(true);
        Model.Hit.Add(hit => ShowHit(hit.Damage, hit.IsCheer));
        Model.Killed.Add(ShowKill);
        Model.LevelledUp.Add(ShowLevelUp);
    }

    protected override void OnPlay()
    {
        ShowChoice(false);
        Hint.Text = Texts.Get("AdventureHint");
        heroName.Term = Model.Hero.Name;
        hero.Figure.Data = Skeletons.Get(Model.Hero.Figure);
        hero.Figure.SetSkin("drawn");
        hero.Figure.Play("idle", loop: true);
        ShowNextMonster();
    }

    protected override void OnPress(Vector2 at)
    {
        Hint.Text = "";
        Model.Cheer();
    }

    protected override void Draw(float seconds)
    {
        var isCharged = IsPlaying && Model.IsCharged;
        levelText.Number(Texts.Get("LevelShort"), Model.Level);
        experienceBar.Value = Model.LevelProgress;
        cheerBar.Value = Model.Charge;
        monsterHealth.Value = Model.Health / Model.Enemy.MaxHealth;
        // The plate belongs to the interface and the monster to the game world, so the point 0.4
        // above its head goes from world to screen and then into the interface's space.
        monsterPlate.Position = Object.Space!.FromScreen(Field.World.ToScreen(monster.Top + new Vector2(0, 0.4f)));
        ultimateButton.IsOff = !isCharged;
        // A charged button pulses between 1 and 1.08, about every 0.8 seconds; otherwise its scale
        // returns to 1.
        ultimateButton.Object.Parent!.LocalScale = new Vector2(
            isCharged ? 1.04f + 0.04f * (float)Math.Sin(8 * Time.RealNow) : 1
        );
        ultimateLight.SetActive(Model.IsInUltimate);
        aura.SetActive(Model.IsInUltimate);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        hero.Figure.Object.MoveTo(new Vector2(0, 0.4f), 0.16f, new TweenOptions(Repeats: 3, BackAndForth: true));
        return new ResultTexts(
            $"{Texts.Get(Model.Hero.Name)}  {LevelText.Of(Model.Level)}",
            (Texts.Get("AdventureStageReached"), $"{Model.Enemy.Stage}"),
            (Texts.Get("AdventureKills"), $"{Model.Kills}")
        );
    }

    private void ShowChoice(bool on)
    {
        // The choice and the fight are opposites, so one call switches the whole scene.
        choice.SetActive(on);
        fighters.SetActive(!on);
        panels.SetActive(!on);
    }

    /// <summary>
    /// Used for the first monster as well as after each kill. It reads Model.Enemy, so the model
    /// must already hold the monster that is to enter.
    /// </summary>
    private void ShowNextMonster()
    {
        monster.Enter(Model.Enemy);
        monsterName.Term = Model.Enemy.IsBoss ? "AdventureBoss" : "AdventureMonster";
        monsterName.Color = Model.Enemy.IsBoss ? BossRed : Color.White;
        stageText.Text = Texts.Format("AdventureStage", Model.Enemy.Stage);
    }

    private void ShowHit(float damage, bool isCheer)
    {
        var textAt = monster.Top + new Vector2(Chance.Float(-0.6f, 0.6f), Chance.Float(-0.6f, -0.25f));
        PlaySound("Touch_to_stat_up");
        // The cast drops the fraction, so damage of 12.9 reads as 12. Cheers stand out by a yellow
        // and larger number.
        Overlay.ShowText(NumberText.Full((long)damage), textAt, isCheer ? CheerYellow : Color.White, isCheer ? 36 : 30);
        Field.Play(hitEffect, monster.Middle - new Vector2(0.4f, 0));
        monster.Flinch();
        hero.Object.Squash(HitSquash, 0.16f);
        // A cheer does damage without a shot; only the hero's own hits play the attack.
        if (!isCheer)
            Shoot();
    }

    private void Shoot()
    {
        hero.Figure.PlayOnce("attack", then: "idle");
        // The one shot object may still be flying from the last hit, so its movement is ended
        // before it starts again from the muzzle.
        Tween.CancelAll(shot);
        shot.SetActive(true);
        shot.LocalScale = new Vector2(Field.ArtScale * (Model.IsInUltimate ? 1.5f : 1));
        var flight = new TweenOptions(Ease.Linear, Done: () => shot.SetActive(false));
        shot.MoveTo(monster.Middle, ShotSeconds, flight, Muzzle);
    }

    private void ShowKill(ZirerAdventure.Monster dead)
    {
        PlaySound(dead.IsBoss ? "GameJackpot" : "Gold_Goblin_kill");
        // Effects and coins use the view while it still has the dead monster's height, 2.5 for a
        // boss and 1.8 otherwise. Enter replaces that height.
        Field.Play(dead.IsBoss ? bossEffect : deathEffect, monster.Middle);
        Overlay.FlyCoins(dead.IsBoss ? 10 : 3, monster.Middle);
        // Must come before ShowNextMonster, as it copies the figure that Enter is about to change.
        monster.FoldAway();
        ShowNextMonster();
        // After a boss the stage text pops, once ShowNextMonster has written the new stage into
        // it.
        if (dead.IsBoss)
            stageText.Object.Pop(1.6f);
    }

    private void ShowLevelUp()
    {
        var feet = hero.Object.LocalPosition;
        PlaySound("UnlockSFX");
        hero.Object.Pop(1.35f, 0.5f);
        Field.Play(levelEffect, feet);
        // The hero's position is taken as the feet, so the text is raised 2.25 to appear higher
        // up, while the effect plays at the feet.
        Overlay.ShowText(Texts.Get("AdventureLevelUp"), feet + new Vector2(0, 2.25f), Palette.Rise, 40, 0.7f);
    }
}
