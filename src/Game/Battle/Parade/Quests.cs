using Engine;

namespace Game.Battle.Parade;

/// <summary>One quest after the other: so many monsters. Whoever doesn't claim the reward gets it after a while.</summary>
public sealed class Quests : Component
{
    private const int Goal = 30,
        Reward = 10;
    private const float Patience = 12,
        MenuClosed = 190,
        MenuOpen = 312;

    [Wired]
    private Stage field = null!;

    [Wired("field")]
    private Director director = null!;

    [Wired(".")]
    private Loot loot = null!;

    [Wired]
    private QuestPanel guideQuestObj = null!;

    [Wired]
    private Sprite[] rewards = null!;
    private int number = 1587,
        beaten = 12;
    private float waits;

    public override void OnStart()
    {
        base.OnStart();
        Open();
        field.Beaten.Add(_ => Count(), this);
        guideQuestObj.Claimed.Add(Claim, this);
        MainMenu.Instance.Toggled.Add(open => guideQuestObj.HangAt(open ? MenuOpen : MenuClosed), this);
        director.Warned.Add(() => guideQuestObj.Fold(true), this);
        director.Ended.Add(() => guideQuestObj.Fold(false), this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (beaten < Goal || guideQuestObj.IsFolded)
            return;
        waits += Time.Delta;
        if (waits >= Patience)
            Claim();
    }

    private Sprite Prize => rewards[number % rewards.Length];

    private void Open()
    {
        guideQuestObj.Show($"{number}. {Texts.Format("QuestDefeatMonsters", Goal)}", Prize, Reward);
        guideQuestObj.Progress(beaten, Goal);
    }

    private void Count()
    {
        if (beaten < Goal)
            guideQuestObj.Progress(++beaten, Goal);
    }

    private void Claim()
    {
        loot.Receive(Prize, Reward);
        (beaten, waits) = (0, 0);
        number++;
        SoundManager.Instance.Play("SFX/Reward", Define.Sound.Effect);
        Open();
    }
}
