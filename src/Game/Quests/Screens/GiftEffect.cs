using Engine;
using Game.Battle;
using static Game.GuideMark;

namespace Game.Screens;

/// <summary>Holds up a thing that the player has just got, until a click.</summary>
public sealed class GiftEffect : GuideEffect
{
    private const float GrowSeconds = 0.4f;

    private static readonly Dictionary<GuideMark, Gift> Gifts = new()
    {
        [SkillGift] = new("GuideNewSkill", Skill: StepRewards.FirstSkill),
        [SkillBook] = new("GuideSkillBook", Sprite: "item_tactics_book"),
        [SkillLearnt] = new("GuideNewSkill", Skill: StepRewards.SecondSkill),
        [JobLetter] = new("GuideJobLetter", Sprite: "item_request_letter"),
        [EggFound] = new("GuideEggFound", Sprite: "egg_plain"),
        [Evolved1] = new("GuideEvolved", Companion: 1),
        [Evolved2] = new("GuideEvolved", Companion: 31),
        [Evolved3] = new("GuideEvolved", Companion: 81),
    };

    [Wired]
    private SceneObject gift = null!,
        hint = null!;

    [Wired]
    private Image picture = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;

    [Wired]
    private Label title = null!;

    [Wired]
    private Particles confetti = null!;

    protected override IEnumerable<GuideMark> Marks => Gifts.Keys;

    public void Click()
    {
        if (hint.ActiveSelf)
            Finish();
    }

    protected override void Show(GuideMark mark)
    {
        var (term, sprite, skillIndex, number) = Gifts[mark];
        var skill = skillIndex is { } index ? ArrowData.skillArrowItemDatas[index] : null;
        companion.Object.SetActive(number != null);
        if (number != null)
            companion.Load(number.Value);
        sprite ??= skill?.skillRoundImg;
        picture.Show(sprite == null ? null : Sprites.Get(sprite));
        title.Text = Texts.Format(
            term,
            number != null ? Zirers.ZirerName(number.Value)
                : skill != null ? Texts.Get(skill.NameTerm)
                : ""
        );
        SoundManager.PlayInterface("SFX/Reward");
        confetti.Play();
        hint.SetActive(false);
        Play(async ct =>
        {
            await gift.ScaleTo(1, GrowSeconds, new TweenOptions(Ease.OutBack), from: 0).Finished(ct);
            hint.SetActive(true);
        });
    }

    private sealed record Gift(string Term, string? Sprite = null, int? Skill = null, int? Companion = null);
}
