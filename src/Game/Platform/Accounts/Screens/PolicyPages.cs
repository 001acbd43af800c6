using Engine;

namespace Game.Screens;

/// <summary>Shows the terms and the privacy policy for buttons. Both are in the game and need no network.</summary>
public sealed class PolicyPages : Component
{
    public void ShowTerms() => UIPopUp.MakePopUp_OK(Texts.Get("TermsOfService"), Texts.Get("TermsOfServiceText"));

    public void ShowPrivacy() => UIPopUp.MakePopUp_OK(Texts.Get("PrivacyPolicy"), Texts.Get("PrivacyPolicyText"));
}
