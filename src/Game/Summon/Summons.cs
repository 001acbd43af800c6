using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Carries out summons: asks the server, takes the price, draws, gives, reports and saves.</summary>
public sealed class Summons : Singleton<Summons>
{
    private int pressesSinceCheck;
    private int? drawsUntilCloudSave;

    /// <summary>Earlier versions paid 15 or 25 tickets of a job, and summons take tens. The last five become ten.</summary>
    public static void FillUpJobTickets()
    {
        var ofJobs = InventorySections.Tickets.Where(type =>
            type is >= SkillSummonTicket1_Ranger and <= SkillSummonTicket7_Grandmaster
        );
        foreach (var ticket in ofJobs.Where(type => Items.Amount(type) % 10 == 5))
            GameManager.GrantItemByType(ticket, 5, MoneyApplyMode.Add);
    }

    /// <summary>Every few presses the server has to answer first. False when it did not; the player is told.</summary>
    public async Task<bool> CheckServer(CancellationToken ct)
    {
        var every = QVGameSetting.Ins.i_gacha_doing;
        if (every <= 0 || ++pressesSinceCheck < every)
            return true;
        var answer = new TaskCompletionSource<bool>();
        QVServerAction.Ins.server_process_doing(answer.SetResult);
        if (!await answer.Task.WaitAsync(ct))
            return false;
        pressesSinceCheck = 0;
        return true;
    }

    /// <summary>Returns the cards to show. An order that is refused has none, and changes nothing.</summary>
    public List<Prize> Roll(SummonOrder order)
    {
        var prizes = PayAndDraw(order);
        if (prizes.Count > 0)
            Save(prizes.Count);
        return order.MergesCards ? Prize.Merge(prizes) : prizes;
    }

    private static List<Prize> PayAndDraw(SummonOrder order)
    {
        var banner = order.Banner;
        // All are read first: paying and drawing change them. A level gained on the way counts from the next summon.
        var (draws, ticketDraws, level) = (order.Draws, order.TicketDraws, banner.Level);
        if (order.RefusedBecause != null || !Pay(order))
            return [];
        var otherwise = order.IsAd ? SummonPayment.Advertisement : SummonPayment.Diamonds;
        List<Prize> prizes = new(draws);
        for (var i = 0; i < draws; i++)
            prizes.Add(banner.Draw(level, i < ticketDraws ? SummonPayment.Ticket : otherwise));
        Report(order, draws);
        return prizes;
    }

    private static bool Pay(SummonOrder order)
    {
        if (order.IsAd)
            AdSummons.Use(order.Banner.Kind);
        return order.Diamonds.Pay() && order.Tickets.Pay();
    }

    private static void Report(SummonOrder order, int draws)
    {
        var kind = order.Banner.Kind;
        QVAnalytics.Ins.LogEventWithProgress(
            "gacha",
            ("kind", $"{kind}"),
            ("count", order.Times),
            ("is_ad", order.IsAd ? 1 : 0)
        );
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        if (order.Banner.Id == Mini_Summon_type.T2_skill)
            QuestManager.Instance.ProgressQuest("SummonJob2Skill", draws);
        var (deed, badges) = CountsFor(kind);
        if (deed is { } done)
        {
            QuestManager.Instance.ProgressQuest($"Summon{kind}", draws);
            Missions.Report(done, draws);
        }
        foreach (var group in badges.Append(RedDotType.SummonRewardChange))
            RedDotManager.Instance.ForceEvaluateAll(group);
    }

    // csharpier-ignore
    private static (Deed? Deed, RedDotType[] Badges) CountsFor(Summon_type kind) => kind switch
    {
        Summon_type.Weapon => (Deed.SummonWeapon, [RedDotType.EventHatchMissionChange]),
        Summon_type.Core => (Deed.SummonCore, [RedDotType.EventHatchMissionChange]),
        Summon_type.Skill => (Deed.SummonSkill, [RedDotType.EventHatchMissionChange]),
        Summon_type.Zirer => (Deed.SummonZirer, [RedDotType.ZirerEvolutuionChange]),
        _ => (null, []),
    };

    private void Save(int draws)
    {
        SaveFile.WriteAtOnce(); // skipped cards are shown in this very frame
        SaveFile.Values.SaveNow();
        var settings = QVGameSetting.Ins;
        drawsUntilCloudSave ??= Chance.Int(settings.i_gacha_cloud_save_cnt_min, settings.i_gacha_cloud_save_cnt_max);
        if ((drawsUntilCloudSave -= draws) > 0)
            return;
        drawsUntilCloudSave = null;
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_GUIDE_GACHA_COMPLETE, true);
    }
}
