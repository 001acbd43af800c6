/*
 * Keeps a row for each daily quest and lets their chips be claimed singly or all at once. OnEnable
 * writes the texts, and Refresh redraws progress and claims at that moment, when the quests change
 * and when a day begins.
 */
using Engine;

namespace Game.Screens;

/// <summary>The daily quests that earn chips.</summary>
public sealed class LuckyBoxQuestPanel : Component
{
    [Wired]
    private TaskRow[] row = null!;

    [Wired]
    private PushButton claimAll = null!;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var (quest, each) in row.Index())
        {
            each.ClaimButton.Clicked.Add(() => Rewards.Show(LuckyBoxQuests.Claim(quest)), this);
        }
        GlobalEventModule.AddEvent(LuckyBoxEvent.QuestsChanged, Refresh, this);
        GlobalEventModule.AddEvent(Every.Day, Refresh, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        var chip = ItemSpriteSo.GetItemSprite(LuckyBox.Chips).Name;
        // Rows and quests pair by index: this loop needs a row for each quest, and Refresh a quest
        // for each row.
        foreach (var (i, quest) in LuckyBoxQuests.All.Index())
            row[i].Describe(quest.Icon, Texts.Get(quest.Term), $"<sprite name=\"{chip}\"> {quest.Chips}");
        Refresh();
    }

    public void ClaimAll() => Rewards.Show(LuckyBoxQuests.Claim(Enumerable.Range(0, row.Length)));

    private void Refresh()
    {
        // Events can reach a hidden panel; OnEnable refreshes it when it is shown again.
        if (!Object.Active)
            return;
        for (var i = 0; i < row.Length; i++)
            row[i].Show(LuckyBoxQuests.Progress(i), LuckyBoxQuests.All[i].Goal, LuckyBoxQuests.IsClaimed(i));
        claimAll.RefuseBecause(LuckyBoxQuests.HasClaimable ? null : Texts.Get("LuckyBoxNothingToClaim"));
    }
}
