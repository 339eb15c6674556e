namespace Platform;

/// <summary>The real network, but <see cref="LocalGameServer"/> answers what is sent to its address.</summary>
internal sealed class LocalNetwork(Faults faults, LocalGameServer server) : INetwork
{
    private static readonly TimeSpan ResponseTimeout = TimeSpan.FromSeconds(10);

    public bool IsReachable => !faults.Offline;

    public async Task Probe(string address, CancellationToken token)
    {
        await Reach(token);
        if (address.Length > 0)
        {
            using var client = new HttpClient { Timeout = Timeout.InfiniteTimeSpan };
            using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, token);
            answer.EnsureSuccessStatusCode();
        }
    }

    public async Task<Reply> Send(HttpRequestMessage request)
    {
        await Reach(CancellationToken.None);
        if (request.RequestUri?.GetLeftPart(UriPartial.Authority) == LocalGameServer.Address)
        {
            return await server.Handle(request);
        }

        using var client = new HttpClient { Timeout = ResponseTimeout, MaxResponseContentBufferSize = 1 << 20 };
        using var answer = await client.SendAsync(request);
        return new Reply((int)answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    private async Task Reach(CancellationToken token)
    {
        await Task.Delay(faults.Delay, token);
        if (faults.Offline)
        {
            throw new HttpRequestException("There is no network.");
        }
    }
}
