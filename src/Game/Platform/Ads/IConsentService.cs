namespace Game;

/// <summary>Asks the player's consent to advertising, and stores the answers for <see cref="CurrentGDPR"/>.</summary>
public interface IConsentService
{
    bool CanRequestAds { get; }

    /// <summary>Shows the form if consent is required and was not asked yet. Ends when that is settled.</summary>
    Task Gather(CancellationToken ct);

    /// <summary>Shows the form again, so that the player can change the answers.</summary>
    Task ShowPrivacyOptions(CancellationToken ct);
}
