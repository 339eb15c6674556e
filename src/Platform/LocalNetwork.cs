namespace Platform;

/// <summary>The network as this machine needs it, which has its cloud at home.</summary>
internal sealed class LocalNetwork(Faults faults) : INetwork
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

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

    public async Task<string> Send(HttpRequestMessage request)
    {
        await Reach(CancellationToken.None);
        using var client = new HttpClient { Timeout = Patience, MaxResponseContentBufferSize = 1 << 20 };
        using var answer = await client.SendAsync(request);
        answer.EnsureSuccessStatusCode();
        return await answer.Content.ReadAsStringAsync();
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
