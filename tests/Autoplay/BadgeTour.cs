using Engine;
using Game;
using Game.Battle;

namespace Autoplay;

/// <summary>Clicks down from the battle screen to what each lit badge is about, and does that.</summary>
internal sealed class BadgeTour(Hand hand)
{
    private const double AdSeconds = 6;
    private const int MostClicks = 25;
    private const int MostClicksOnAButton = 5;
    private const int LongestFightSeconds = 300;
    private const int LongestTalk = 20;

    private readonly Dictionary<Box, int> clicks = [];

    /// <summary>Lists what wears a badge on the battle screen, the lit leaves, and those that mislead.</summary>
    public void Report(TextWriter report)
    {
        ReturnToBattle();
        MainMenu.Instance.Open();
        hand.Wait(BadgeAudit.DelaySeconds);
        var buttons = Sight.All<PopupButton>().Where(IsOpen).ToLookup(HasBadge);
        report.WriteLine($"{buttons[true].Count()} of {buttons.Sum(group => group.Count())} buttons wear a badge: ");
        report.WriteLine(string.Join(' ', buttons[true].Select(button => button.Object.Name)));
        MainMenu.Instance.Close();
        ListLeaves("are lit");
        foreach (var fault in buttons[false].SelectMany(Unannounced).Concat(Misleading()))
            report.WriteLine(fault);
        ListLeaves("are still lit after a visit");

        void ListLeaves(string state)
        {
            var lit = BadgeTree.Links.Select(link => link.Key).Where(IsLitLeaf).ToArray();
            report.WriteLine($"{lit.Length} leaves {state}: {string.Join(' ', lit)}");
        }

        static bool IsOpen(PopupButton button) =>
            button.LockReason == null && button.PopupIndex != GameScenePopupIndex.EnergySavingPanel;

        static bool HasBadge(PopupButton button) => Sight.HasBadge(button.Object);

        static bool IsLitLeaf(string key) => RedDotManager.Instance.GetNode(key) is { Children: [], IsActive: true };
    }

    /// <summary>The badges that stay lit although nothing that they lead to changes anything.</summary>
    public IEnumerable<string> Misleading()
    {
        hand.Wait(BadgeAudit.DelaySeconds);
        foreach (var link in BadgeTree.Links)
        {
            var badge = RedDotManager.Instance.GetNode(link.Key);
            if (badge is { Children: [], IsActive: true } && !LeadsToADeed(badge, Lit) && !LeadsToADeed(badge, Buttons))
                yield return $"{link.Key} is lit for nothing.\n{string.Join('\n', clicks.Keys.Select(box => box.Object))}";
            for (var waited = 0; IsInSpecialBattle && waited < LongestFightSeconds; waited++)
                hand.Wait(1);
        }
    }

    /// <summary>What wears a badge or can be claimed behind a button that wears none.</summary>
    private IEnumerable<string> Unannounced(PopupButton button)
    {
        PopupManager.Instance.ShowPopup(button.PopupIndex);
        hand.Wait(Hand.QuickSeconds);
        string[] claims = [Texts.Get("Claim"), Texts.Get("ClaimAll")];
        var tabs = Sight.Boxes(control => control.Object.Get<UITab>() != null).ToArray();
        foreach (var tab in tabs.DefaultIfEmpty())
        {
            if (tab != null && hand.Reach(tab))
                hand.Click(tab, Hand.QuickSeconds);
            if (button.Object.Get<RedDotBinder>()?.Node?.IsActive == true)
                break; // it has come due meanwhile
            foreach (var control in Sight.Boxes(Waits).Where(Sight.IsInReach).Distinct())
                yield return $"{button.Object.Name} is dark though {control.Object} waits.";
        }
        hand.CloseAll();

        bool Waits(Component control) =>
            (Sight.HasBadge(control.Object) || IsClaim(control))
            && control.Object.Get<PopupButton>() == null
            && !Sight.IsOff(control.Object.Get<Box>()!);

        bool IsClaim(Component control) =>
            control.Object.Get<PushButton>() is { } push && claims.Contains(push.Words.Text);
    }

    private static bool IsInSpecialBattle => StageManager.Instance.stageType == Stage_type.Null;

    private void ReturnToBattle()
    {
        for (var lines = 0; Guide.IsBusy && lines < LongestTalk; lines++)
            hand.ClickAnywhere();
        hand.CloseAll();
    }

    /// <param name="offers">What to try where no control belongs to this badge.</param>
    private bool LeadsToADeed(RedDotNode badge, Func<IEnumerable<Box>> offers)
    {
        ReturnToBattle();
        clicks.Clear();
        var hasChangedSomething = false;
        for (var next = Find(badge); next != null && clicks.Values.Sum() < MostClicks; next = Next())
        {
            var words = WordsBeside(next);
            clicks[next] = clicks.GetValueOrDefault(next) + 1;
            hand.Click(next, BadgeAudit.DelaySeconds);
            if (QVAds.IsAdPlaying)
                hand.Wait(AdSeconds);
            if (!badge.IsActive || IsInSpecialBattle)
                return true;
            hasChangedSomething |= offers == Lit && !IsChoice(next) && words != WordsBeside(next);
        }
        return hasChangedSomething || clicks.Count == 0; // its button is locked or hidden

        Box? Next()
        {
            do
            {
                var untried = offers().Where(IsUntried).OrderBy(IsChoice).ThenBy(clicks.GetValueOrDefault);
                if ((Find(badge) ?? (Sight.IsBattleFree ? null : untried.FirstOrDefault())) is { } next)
                    return next;
            } while (!Sight.IsBattleFree && hand.CloseFront());
            return null;
        }

        bool IsUntried(Box control) =>
            clicks.GetValueOrDefault(control) < (IsChoice(control) ? 1 : MostClicksOnAButton)
            && Sight.IsInReach(control);
    }

    /// <summary>The control that shows this badge, or else the nearest of its parents, unless that has been clicked.</summary>
    private Box? Find(RedDotNode badge)
    {
        var binders = Sight.All<RedDotBinder>();
        for (var node = badge; node != null; node = node.Parent)
        {
            foreach (var binder in binders.Where(binder => binder.Node == node && !binder.IsMuted))
            {
                var control = ControlOf(binder.Object);
                if (
                    clicks.GetValueOrDefault(control) >= (node == badge && !IsChoice(control) ? MostClicksOnAButton : 1)
                )
                    return null;
                if (hand.Reach(control))
                    return control;
            }
        }
        return null;
    }

    private static IEnumerable<Box> Lit() =>
        Sight
            .All<Image>()
            .Where(image => image.Sprite?.Name == "badge")
            .Select(badge => ControlOf(badge.Object))
            .Distinct();

    private static IEnumerable<Box> Buttons() =>
        Sight
            .All<Button>()
            .Where(button => !button.Keys.Contains(Key.Escape))
            .Select(button => button.Object.Get<Box>()!)
            .Where(button => !Sight.IsOff(button));

    /// <summary>The button around a badge, or the one beside it.</summary>
    private static Box ControlOf(SceneObject badge)
    {
        if (badge.InParents<IClick>() is Component around)
            return around.Object.Get<Box>()!;
        for (var at = badge; at != null; at = at.Parent)
        {
            List<IClick> beside = [];
            at.InChildren(beside, activeOnly: true);
            if (beside.Count > 0)
                return ((Component)beside[^1]).Object.Get<Box>()!;
        }
        throw new InvalidOperationException($"{badge} has no button.");
    }

    private static bool IsChoice(Box control) =>
        control.Object.Get<UITab>() != null || control.Object.Get<ItemCell>() != null;

    private static string WordsBeside(Box control) =>
        string.Join(
            ' ',
            Sight.All<Label>().Where(label => label.Object.IsUnder(control.Object.Parent!)).Select(label => label.Text)
        );
}
