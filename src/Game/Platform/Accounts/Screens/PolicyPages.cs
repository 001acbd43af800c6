using Engine;

namespace Game.Screens;

/// <summary>Shows the terms and the privacy policy for buttons. Both are in the game and need no network.</summary>
public sealed class PolicyPages : Component
{
    public void ShowTerms() => Show("TermsOfService", "TermsOfServiceText");

    public void ShowPrivacy() => Show("PrivacyPolicy", "PrivacyPolicyText");

    private static void Show(string title, string text)
    {
        var paragraphs = Texts.Get(text).Replace("\n", "\n\n");
        UIPopUp.MakePopUp_OK(Texts.Get(title), paragraphs)?.LayOutAsPage();
    }
}
