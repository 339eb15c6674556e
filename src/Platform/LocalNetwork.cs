/*
 * Delays each request by the simulated time and fails it if the network is simulated to be
 * offline, before anything is sent. What gets through goes to the game server in this process, if
 * it bears that server's address, or else out through a real HttpClient.
 */
namespace Platform;

/// <summary>The real network, except that <see cref="LocalGameServer"/> answers requests to its own address.</summary>
internal sealed class LocalNetwork(Faults faults, LocalGameServer server) : INetwork
{
    private static readonly TimeSpan ResponseTimeout = TimeSpan.FromSeconds(10);

    public bool IsReachable => !faults.Offline;

    public async Task Probe(string address, CancellationToken token)
    {
        await SimulateFaults(token);
        if (address.Length > 0)
        {
            using var client = new HttpClient { Timeout = Timeout.InfiniteTimeSpan };
            // Returns once the headers are there, without waiting for the body. As the client has
            // no timeout, the caller's token limits the wait.
            using var response = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, token);
            response.EnsureSuccessStatusCode();
        }
    }

    public async Task<Reply> Send(HttpRequestMessage request)
    {
        await SimulateFaults(CancellationToken.None);
        if (request.RequestUri?.GetLeftPart(UriPartial.Authority) == LocalGameServer.Address)
        {
            return await server.Handle(request);
        }

        // The ten seconds exclude the simulated delay. A body above 1,048,576 bytes makes
        // SendAsync throw an HttpRequestException.
        using var client = new HttpClient { Timeout = ResponseTimeout, MaxResponseContentBufferSize = 1 << 20 };
        using var response = await client.SendAsync(request);
        return new Reply((int)response.StatusCode, await response.Content.ReadAsStringAsync());
    }

    // Simulates the delay of the network, and throws if it is simulated to be offline.
    private async Task SimulateFaults(CancellationToken token)
    {
        await Task.Delay(faults.Delay, token);
        if (faults.Offline)
        {
            throw new HttpRequestException("There is no network.");
        }
    }
}
