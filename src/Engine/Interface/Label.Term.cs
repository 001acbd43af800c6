namespace Engine;

/// <content>Localized text.</content>
public sealed partial class Label : ITranslated
{
    /// <summary>The term whose text is shown in the current language.</summary>
    [Names("term")]
    public string? Term
    {
        get;
        set
        {
            field = value;
            Translate();
        }
    }

    void ITranslated.Translate() => Translate();

    private void Translate()
    {
        if (Term != null)
            Text = Texts.Get(Term);
    }
}
