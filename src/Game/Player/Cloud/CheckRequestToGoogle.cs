using Platform;

namespace Utils;

/// <summary>Checks at the start of the game whether the internet can be reached.</summary>
public static class CheckRequestToGoogle
{
    private const double TimeoutSeconds = 2;

    /// <summary>
    /// Whether the web page in the setting InternetProbe answers within two seconds of game time. Never throws.
    /// </summary>
    public static async Task<bool> CheckHaveInternet()
    {
        using var cancellation = new CancellationTokenSource();
        try
        {
            var services = PlatformServices.Current;
            var probe = services.Network.Probe(services.Settings.InternetProbe, cancellation.Token);
            if (await Task.WhenAny(probe, GameTask.Delay(TimeoutSeconds, cancellation.Token)) != probe)
            {
                throw new TimeoutException("No answer in time.");
            }

            await probe;
            return true;
        }
        catch (Exception error)
        {
            Log.Error("[Check internet error]", error);
            return false;
        }
        finally
        {
            await cancellation.CancelAsync();
        }
    }
}
