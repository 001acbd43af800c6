namespace Engine;

/// <content>Localized images.</content>
public sealed partial class Image : ITranslated
{
    /// <summary>A term whose text names the sprite for the current language.</summary>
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
