namespace Engine;

/// <summary>A visual that can show a term: its text, or the picture that the text names.</summary>
public abstract class LocalizedVisual : BoxVisual
{
    /// <summary>Shown in the current language, and again when that changes.</summary>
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

    internal void Translate()
    {
        if (Term != null)
            ShowTranslation(Texts.Get(Term));
    }

    protected abstract void ShowTranslation(string text);
}
