using System.Text.Json;
using Engine;
using Protocol;

namespace Game;

/// <summary>Serves the advertisement that the server names. Each picture is fetched once in a run.</summary>
public sealed class QVAdsHouse : IRewardedAdService
{
    private const float ConfigSeconds = 10;
    private const float ImageSeconds = 15;

    private readonly Dictionary<string, Sprite> banners = [];
    private HouseAd ad = new();

    public static QVAdsHouse Ins => App.Current.Shared<QVAdsHouse>();

    public async Task<bool> Load(CancellationToken ct)
    {
        using var waiting = UI_Controller.Ins.ShowProgressBar_GameService();
        var problem = await Fetch(ct);
        if (problem != null)
            Log.Info(nameof(QVAdsHouse), problem);
        return problem == null;
    }

    public Task<bool> Show(CancellationToken ct) =>
        Templates.Create<HouseAdOverlay>(nameof(HouseAdOverlay)).Play(ad, banners[ad.imgUrl], OpenLink, ct);

    internal static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url) && url.Scheme is "http" or "https";

    private static HouseAd? Parse(byte[] json)
    {
        try
        {
            return JsonSerializer.Deserialize<HouseAd>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void OpenLink()
    {
        if (IsWebAddress(ad.linkAos))
            QVServerAction.OpenExternalURL(ad.linkAos);
    }

    /// <returns>Why there is nothing to show, or null.</returns>
    private async Task<string?> Fetch(CancellationToken ct)
    {
        var query = $"?lang={TD.Current.Type}&os=A&ver={Uri.EscapeDataString(App.Current.Device.Version)}";
        if (
            await ServerTransport.Ins.FetchBytes(HttpMethod.Get, HouseAd.Path + query, ConfigSeconds, ct)
            is not { } json
        )
            return "config load fail";
        var offered = Parse(json);
        if (offered?.RESULT != HouseAd.Ok || !IsWebAddress(offered.imgUrl))
            return $"config invalid : {offered?.RESULT ?? "null"}";
        ad = offered;
        if (banners.ContainsKey(ad.imgUrl))
            return null;
        var image = await ServerTransport.Ins.FetchBytes(HttpMethod.Get, ad.imgUrl, ImageSeconds, ct);
        if (image is not { Length: > 0 } || Sprite.Decode(image) is not { } banner)
            return "image load fail";
        banners[ad.imgUrl] = banner;
        return null;
    }
}
