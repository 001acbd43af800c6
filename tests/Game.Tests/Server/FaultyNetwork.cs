namespace Game.Tests.Server;

/// <summary>Loses requests and answers, repeats them, lets them arrive after later ones, and cuts them short.</summary>
internal sealed class FaultyNetwork(int seed) : DelegatingHandler(new SocketsHttpHandler())
{
    private readonly Random random = new(seed);
    private readonly List<(Uri To, byte[] Body)> late = [];

    /// <summary>Of ten requests, how many arrive as they should.</summary>
    public int DeliveredOfTen { get; set; } = 10;

    /// <summary>While set, every request ends so: 0 loses the request, 1 its answer.</summary>
    public int? ForcedFault { get; set; }

    /// <summary>What has gone wrong, by kind.</summary>
    public int[] FaultCounts { get; } = new int[5];

    protected override async Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellationToken
    )
    {
        var body = await request.Content!.ReadAsByteArrayAsync(cancellationToken);
        var to = request.RequestUri!;
        int fault;
        lock (random)
        {
            fault = ForcedFault ?? (random.Next(10) < DeliveredOfTen ? -1 : random.Next(FaultCounts.Length));
            if (fault >= 0)
            {
                FaultCounts[fault]++;
            }
        }
        switch (fault)
        {
            case 0:
                throw new HttpRequestException("The request was lost.");
            case 1:
                (await Deliver(to, body)).Dispose();
                throw new HttpRequestException("The answer was lost.");
            case 2:
                (await Deliver(to, body)).Dispose();
                return await Deliver(to, body);
            case 3:
                lock (late)
                {
                    late.Add((to, body));
                }
                throw new HttpRequestException("The request is late.");
            case 4:
                return await Deliver(to, body[..(body.Length / 2)]);
            default:
                var answer = await Deliver(to, body);
                await DeliverDelayed();
                return answer;
        }
    }

    private async Task DeliverDelayed()
    {
        (Uri To, byte[] Body)[] now;
        lock (late)
        {
            now = [.. late];
            late.Clear();
        }
        foreach (var (to, body) in now)
        {
            (await Deliver(to, body)).Dispose();
        }
    }

    private Task<HttpResponseMessage> Deliver(Uri to, byte[] body)
    {
        var content = new ByteArrayContent(body);
        content.Headers.ContentType = new("application/x-www-form-urlencoded");
        return base.SendAsync(new HttpRequestMessage(HttpMethod.Post, to) { Content = content }, default);
    }
}
