/*
 * Draws one monster's research state and carries out the two things a player can do with it. Show
 * reads the level and the available kills from MonsterResearch and writes them to the widgets;
 * Research and Hunt then act on the monster that the last Show stored, so Show has to come first.
 * A successful research does not redraw the row: it raises Researched, and MonsterPage answers by
 * redrawing the whole page.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The row of one monster: its research level, its bonus, and the kills for the next level.</summary>
public sealed class ArchivesMonsterItem : Component
{
    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired]
    private Image typeIcon = null!;

    [Wired]
    private Label monsterName = null!;

    [Wired]
    private StatRow bonus = null!;

    [Wired]
    private CopyGauge kills = null!;

    [Wired]
    private SceneObject shortcutButton = null!;

    [Wired]
    private PushButton researchButton = null!;

    public ArchivesMonster Monster { get; private set; } = null!;
    public Signal Researched { get; } = new();

    public void Show(ArchivesMonster monster)
    {
        Monster = monster;
        var bestiary = MonsterResearch.Bestiary;
        var (level, available) = (MonsterResearch.Level(monster), MonsterResearch.AvailableKills(monster));
        var isMax = level >= ArchivesMonsterDatabase.MaxLevel;
        cell.Picture = Sprites.Get(monster.SpriteName);
        cell.Amount = LevelText.Of(level);
        // A monster at level 0 opens as soon as one kill is available, before any research is
        // done.
        cell.IsLocked = level == 0 && available == 0;
        typeIcon.Show(bestiary.GetMonsterTypeSprite(monster.MonsterType));
        monsterName.Text = Texts.Get(monster.NameTerm);
        bonus.Name.Text = GameManager.GetStatName(monster.IncreaseStatType);
        bonus.Show(BonusAt(level), BonusAt(level + 1));
        kills.Object.SetActive(!isMax);
        kills.Show(available, MonsterResearch.RequiredKills(monster));
        shortcutButton.SetActive(bestiary.TryGetShortcutStage(monster.MonsterId, out _));
        researchButton.Words.Text = Texts.Get(isMax ? "GoldMax" : "ResearchOne");
        // The maximum level is tested first, so a finished monster never asks for more kills. Null
        // leaves the button without a reason to refuse.
        researchButton.RefuseBecause(
            isMax ? Texts.Get("GearAtMaxLevel")
            : !MonsterResearch.CheckMonsterUpgrade(monster) ? Texts.Get("ResearchNeedsKills")
            : null
        );

        string BonusAt(int at) => NumberText.Percent(bestiary.GetAppliedIncreasePercent(at), 2);
    }

    /// <summary>
    /// Also called by MonsterPage.ResearchAll, which redraws the page itself, so no signal is
    /// raised here.
    /// </summary>
    public void PlayLevelUpEffect() => sparks.Play();

    public void Research()
    {
        // This call both tests and performs the upgrade. When it returns false there is no sound,
        // no sparks and no redraw.
        if (!MonsterResearch.TryUpgradeMonster(Monster))
            return;
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        PlayLevelUpEffect();
        Researched.Raise();
    }

    /// <summary>Farms the first stage on which the monster lives.</summary>
    public void Hunt()
    {
        // Read before the callback is handed over, so the destination stays this monster's even if
        // Show has given the row another one by the time it runs.
        var stage = Monster.FirstAppearStage;
        StageManager.EnterFromFight(() =>
        {
            StageManager.Instance.MoveToStage(stage);
            PopupManager.Instance.RequestHidePopupAll(); // last, or the battle that he leaves leads him back
        });
    }
}
