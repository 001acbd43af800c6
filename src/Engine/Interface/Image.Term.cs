namespace Engine;

/// <content>Pictures with words in them.</content>
public sealed partial class Image : ITranslated
{
    private string? term;

    /// <summary>Shows the sprite that this term names in whatever language is chosen.</summary>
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
        if (term != null) Sprite = Sprites.Get(Texts.Get(term));
    }
}
