namespace Platform;

/// <summary>The connection to the internet.</summary>
public interface INetwork
{
    /// <summary>False only if it is certain that there is no connection. This sends nothing.</summary>
    bool IsReachable { get; }

    /// <summary>
    /// Fetches a page to find out whether the internet can be reached. An empty address sends nothing.
    /// </summary>
    /// <exception cref="HttpRequestException">The page could not be fetched.</exception>
    Task Probe(string address, CancellationToken token);

    /// <summary>Sends a request and returns the response, also one with an error status.</summary>
    /// <exception cref="HttpRequestException">There was no response.</exception>
    /// <exception cref="OperationCanceledException">The response took longer than ten seconds.</exception>
    Task<Reply> Send(HttpRequestMessage request);
}
