namespace Engine;

/// <content>Texts that follow the language.</content>
public sealed partial class Label : ITranslated
{
    private string? term;

    /// <summary>Shows the text of this term in whatever language is chosen.</summary>
    [Names("term")]
    public string? Term
    {
        get => term;
        set
        {
            term = value;
            Translate();
        }
    }

    void ITranslated.Translate() => Translate();

    private void Translate()
    {
        if (term != null) Text = Texts.Get(term);
    }
}
