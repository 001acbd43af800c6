namespace Engine;

/// <content>Texts that follow the language.</content>
public sealed partial class Label : ITranslated
{
    /// <summary>Shows the text of this term in whatever language is chosen.</summary>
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
