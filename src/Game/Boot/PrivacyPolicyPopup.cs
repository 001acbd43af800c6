using Engine;

namespace Game.Boot;

/// <summary>Asks a new player for consent. A yes makes the account; a no leads back to the login choices.</summary>
public sealed class PrivacyPolicyPopup : Component
{
    [Wired(".")]
    private ModalPanel panel = null!;

    [Wired]
    private Toggle terms = null!,
        privacy = null!,
        push = null!,
        nightPush = null!,
        all = null!;

    [Wired]
    private PushButton agree = null!;

    private Consent consent;

    public override void OnWake()
    {
        base.OnWake();
        terms.Changed.Add(on => Show(consent with { Terms = on }), this);
        privacy.Changed.Add(on => Show(consent with { Privacy = on }), this);
        push.Changed.Add(on => Show(consent.WithPush(on)), this);
        nightPush.Changed.Add(on => Show(consent.WithNightPush(on)), this);
        all.Changed.Add(on => Show(Consent.All(on)), this);
    }

    public void OpenPopup()
    {
        panel.Open();
        Show(consent);
        QVServerAction.Ins.funnel_boot_put("terms_show");
    }

    public void YesButton()
    {
        consent.Store();
        panel.Close();
        QVAnalytics.Ins.LogEvent("terms_agree");
        QVAlarm.Ins.Process_TermsAgree(consent.Push);
        QVServerAction.Ins.game_start_check_register_after_terms();
    }

    public void NoButton()
    {
        panel.Close();
        QVServerAction.Ins.RecoverTitleLoginFailure(0);
        QVAnalytics.Ins.LogEvent("terms_disagree");
    }

    private void Show(Consent answers)
    {
        consent = answers;
        terms.SetQuietly(answers.Terms);
        privacy.SetQuietly(answers.Privacy);
        push.SetQuietly(answers.Push);
        nightPush.SetQuietly(answers.NightPush);
        all.SetQuietly(answers.HasAll);
        agree.IsOff = !answers.HasRequired;
    }
}
