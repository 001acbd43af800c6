/*
 * Pairs the wired buttons with TD.Languages by position, sets up their captions and clicks on
 * waking, and recolours them whenever Texts.Changed is raised.
 */
using Engine;

namespace Game;

/// <summary>A button for each language. A choice takes effect at once.</summary>
public sealed class LanguageChooser : Component
{
    [Wired]
    private PushButton[] language = null!;

    public Signal Chosen { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        // Zip stops at the shorter side, so a surplus button gets no handler here and a surplus
        // language no button.
        foreach (var (button, choice) in language.Zip(TD.Languages))
        {
            button.Words.Text = choice.ReadableName;
            button.RefuseBecause(choice.WhyUnreadable);
            button.Clicked.Add(() => TD.ChangeLanguage(choice.Type), this);
            button.Clicked.Add(Chosen.Raise, this);
        }
        Texts.Changed.Add(MarkCurrent, this);
        MarkCurrent();
    }

    private void MarkCurrent()
    {
        foreach (var (button, choice) in language.Zip(TD.Languages))
            button.Kind = choice == TD.Current ? ButtonKind.Teal : ButtonKind.Slate;
    }
}
