namespace Platform;

/// <summary>The network as this machine needs it, which has its cloud at home.</summary>
internal sealed class LocalNetwork(Faults faults) : INetwork, IDisposable
{
    private readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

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
            using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, token);
            answer.EnsureSuccessStatusCode();
        }
    }

    public void Dispose() => client.Dispose();
}
