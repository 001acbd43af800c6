namespace Game.Tests.Server;

public enum NetworkFault
{
    RequestLost,
    AnswerLost,
    SentTwice,

    /// <summary>The request arrives after a later one.</summary>
    Delayed,
    CutShort,
}

/// <summary>Loses requests and answers, repeats them, lets them arrive after later ones, and cuts them short.</summary>
internal sealed class FaultyNetwork(int seed) : HttpMessageHandler
{
    private readonly HttpClient http = new(); // outlives the game, as what is on its way does
    private readonly Random random = new(seed);
    private readonly List<(Uri To, byte[] Body)> late = [];

    /// <summary>Of ten requests, how many arrive as they should.</summary>
    public int DeliveredOfTen { get; set; } = 10;

    /// <summary>While set, every request ends so.</summary>
    public NetworkFault? ForcedFault { get; set; }

    /// <summary>Every answer waits for this.</summary>
    public Task AnswersAfter { get; set; } = Task.CompletedTask;

    /// <summary>How often each fault has happened.</summary>
    public int[] FaultCounts { get; } = new int[Enum.GetValues<NetworkFault>().Length];

    protected override async Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellationToken
    )
    {
        var body = await request.Content!.ReadAsByteArrayAsync(cancellationToken);
        var to = request.RequestUri!;
        var fault = ForcedFault;
        lock (random)
        {
            if (fault == null && random.Next(10) >= DeliveredOfTen)
            {
                fault = (NetworkFault)random.Next(FaultCounts.Length);
            }
            if (fault != null)
            {
                FaultCounts[(int)fault]++;
            }
        }
        switch (fault)
        {
            case NetworkFault.RequestLost:
                await AnswersAfter.WaitAsync(cancellationToken);
                throw new HttpRequestException("The request was lost.");
            case NetworkFault.AnswerLost:
                (await Deliver(to, body)).Dispose();
                throw new HttpRequestException("The answer was lost.");
            case NetworkFault.SentTwice:
                (await Deliver(to, body)).Dispose();
                return await Deliver(to, body);
            case NetworkFault.Delayed:
                lock (late)
                {
                    late.Add((to, body));
                }
                throw new HttpRequestException("The request is late.");
            case NetworkFault.CutShort:
                return await Deliver(to, body[..(body.Length / 2)]);
            default:
                var answer = await Deliver(to, body);
                await AnswersAfter.WaitAsync(cancellationToken);
                await DeliverDelayed();
                return answer;
        }
    }

    /// <summary>What is delayed arrives now, also after the game has ended.</summary>
    public void DeliverLate() => Task.Run(DeliverDelayed).Wait();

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
        return http.PostAsync(to, content);
    }
}
