using Engine;

namespace Game;

/// <summary>Shows a toast with the reason when a disabled control is clicked.</summary>
public sealed class Refusal : Component, IClick
{
    [Wired("condition")]
    private Label? conditionLabel;

    /// <summary>The translated reason. When empty, the text of the child <c>condition</c> is used.</summary>
    public string Reason { get; set; } = "";

    /// <summary>The reason as a term; takes precedence over <see cref="Reason"/>.</summary>
    [Names("term")]
    public string ReasonTerm { get; set; } = "";

    public override void OnWake()
    {
        base.OnWake();
        Object.Get<Button>()?.Refused.Add(Explain, this);
    }

    void IClick.OnClick(Pointer p)
    {
        if (Object.Get<Button>() == null)
            Explain();
    }

    /// <summary>For a control that finds out only when it acts.</summary>
    public static void Show(string reason)
    {
        if (Input.IsSecondPress) // the first has done what was asked, or has been refused
            return;
        SoundManager.PlayInterface("SFX/Refused");
        if (!BaseSimpleToastManager.Instance.IsTelling(reason)) // for who goes on clicking
            BaseSimpleToastManager.Instance.SetToast(reason, localize: false);
    }

    private void Explain()
    {
        if (Object.Get<HoldRepeat>() is { HasJustActed: true })
            return; // the press has bought what there was, and its release asks for nothing
        var reason =
            Object.Get<Button>() is { Interactable: true } ? Texts.Get("ConfirmAfterPause") // it has ignored a stray tap
            : ReasonTerm != "" ? Texts.Get(ReasonTerm)
            : Reason != "" ? Reason
            : conditionLabel?.Text;
        if (!string.IsNullOrEmpty(reason))
            Show(reason);
    }
}
