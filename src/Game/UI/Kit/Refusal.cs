using Engine;

namespace Game;

/// <summary>Answers a click on something that cannot be used now: a short message says why.</summary>
public sealed class Refusal : Component, IClick
{
    [Wired("condition")]
    private Label? words;

    /// <summary>As the player reads it. Without one it says the condition that it shows.</summary>
    public string Reason { get; set; } = "";

    /// <summary>The same as a term.</summary>
    [Names("term")]
    public string ReasonTerm { get; set; } = "";

    void IClick.OnClick(Pointer p)
    {
        if (Object.Get<Button>() is { Interactable: true })
            return;
        var reason =
            ReasonTerm != "" ? Texts.Get(ReasonTerm)
            : Reason != "" ? Reason
            : words?.Text;
        if (!string.IsNullOrEmpty(reason))
            BaseSimpleToastManager.Instance.SetToast(reason, localize: false);
    }
}
