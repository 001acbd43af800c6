namespace Game.Tests.Server;

/// <summary>Loses requests and answers, repeats them, lets them arrive after later ones, and cuts them short.</summary>
internal sealed class FaultyNetwork(int seed) : DelegatingHandler(new SocketsHttpHandler())
{
    private readonly Random chance = new(seed);
    private readonly List<(Uri To, byte[] Body)> late = [];

    /// <summary>Of ten requests, how many arrive as they should.</summary>
    public int Good { get; set; } = 10;

    /// <summary>What has gone wrong, by kind.</summary>
    public int[] Accidents { get; } = new int[5];

    protected override async Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellationToken
    )
    {
        byte[] body = await request.Content!.ReadAsByteArrayAsync(cancellationToken);
        var to = request.RequestUri!;
        int accident;
        lock (chance)
        {
            accident = chance.Next(10) < Good ? -1 : chance.Next(Accidents.Length);
            if (accident >= 0)
            {
                Accidents[accident]++;
            }
        }
        switch (accident)
        {
            case 0:
                throw new HttpRequestException("The request was lost.");
            case 1:
                (await Bring(to, body)).Dispose();
                throw new HttpRequestException("The answer was lost.");
            case 2:
                (await Bring(to, body)).Dispose();
                return await Bring(to, body);
            case 3:
                lock (late)
                {
                    late.Add((to, body));
                }
                throw new HttpRequestException("The request is late.");
            case 4:
                return await Bring(to, body[..(body.Length / 2)]);
            default:
                var answer = await Bring(to, body);
                await BringLateOnes();
                return answer;
        }
    }

    private async Task BringLateOnes()
    {
        (Uri To, byte[] Body)[] now;
        lock (late)
        {
            now = [.. late];
            late.Clear();
        }
        foreach (var (to, body) in now)
        {
            (await Bring(to, body)).Dispose();
        }
    }

    private Task<HttpResponseMessage> Bring(Uri to, byte[] body)
    {
        var content = new ByteArrayContent(body);
        content.Headers.ContentType = new("application/x-www-form-urlencoded");
        return base.SendAsync(new HttpRequestMessage(HttpMethod.Post, to) { Content = content }, default);
    }
}
