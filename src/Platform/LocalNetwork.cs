namespace Platform;

/// <summary>The network as this machine needs it, which has its cloud at home.</summary>
internal sealed class LocalNetwork(Faults faults) : INetwork
{
    public bool IsReachable => !faults.Offline;

    public async Task Probe(string address, CancellationToken token)
    {
        await Task.Delay(faults.Delay, token);
        if (faults.Offline)
        {
            throw new HttpRequestException("There is no network.");
        }

        if (address.Length > 0)
        {
            using var client = new HttpClient { Timeout = Timeout.InfiniteTimeSpan };
            using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, token);
            answer.EnsureSuccessStatusCode();
        }
    }
}
