namespace Engine;

/// <content>Pictures with words in them.</content>
public sealed partial class Image : ITranslated
{
    /// <summary>Shows the sprite that this term names in whatever language is chosen.</summary>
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
            Sprite = Sprites.Get(Texts.Get(Term));
    }
}
