using Engine;

namespace Game.Screens;

/// <summary>One monster of a chapter's roster, dimmed on stages where it does not appear.</summary>
public sealed class MonsterCard : Component
{
    private const int Slots = ChapterMonsterCompositionSO.SlotsPerChapter;
    private const float AbsentAlpha = 0.4f;

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Image portrait = null!,
        typeIcon = null!;

    [Wired]
    private Label monsterName = null!;

    [Wired]
    private SceneObject eliteMark = null!,
        bossMark = null!;

    public void Show(int stage, int slot)
    {
        var bestiary = Assets.Get<ArchivesMonsterDatabase>();
        var entry = bestiary.GetAll()[Stages.ChapterOf(stage) * Slots + slot];
        portrait.Sprite = Sprites.Get(entry.SpriteName);
        typeIcon.Show(bestiary.GetMonsterTypeSprite(entry.MonsterType));
        monsterName.Text = Texts.Get(entry.NameTerm);

        var roster = Assets.Get<ChapterMonsterCompositionSO>();
        var number = roster.NumberOf(entry.MonsterId);
        var leads = number == roster.LeaderNumber(stage);
        var isElite = leads && !Stages.HasStageBoss(stage);
        eliteMark.SetActive(isElite);
        bossMark.SetActive(slot == Slots - 1 && !isElite);
        group.Alpha = leads || StageData.Of(stage).Has(number) ? 1 : AbsentAlpha;
    }
}
