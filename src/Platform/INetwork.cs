namespace Platform;

/// <summary>Whether there is a way out of this machine.</summary>
public interface INetwork
{
    /// <summary>False only when it is known that there is none. Sends nothing.</summary>
    bool IsReachable { get; }

    /// <summary>Fetches a page and looks only at whether that worked. No address asks nobody.</summary>
    /// <exception cref="HttpRequestException">It did not.</exception>
    Task Probe(string address, CancellationToken token);

    /// <summary>Sends a request and brings the answer, also one that refuses.</summary>
    /// <exception cref="HttpRequestException">Nobody answered.</exception>
    /// <exception cref="OperationCanceledException">It took longer than ten seconds.</exception>
    Task<Reply> Send(HttpRequestMessage request);
}
