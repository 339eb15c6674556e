using System.Globalization;
using System.Text.Json;
using Core.Toolkit.Hash;
using Platform;

namespace TimeManager;

/// <summary>Asks the game's server how far the device's clock is off.</summary>
public sealed class TimeSyncService
{
    // Server times outside of these limits are errors, such as a time in seconds instead of milliseconds.
    private static readonly DateTime EarliestPlausibleTime = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly DateTime LatestPlausibleTime = new(2200, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private bool isServerFailing;

    /// <summary>How far the server's clock is ahead of the device's.</summary>
    public long ServerTimeDeltaInSeconds { get; set; }

    /// <summary>When the server last answered, by the corrected clock.</summary>
    public DateTime LastTimeUpdateTime { get; set; }

    /// <summary>False while the server is being asked.</summary>
    public bool CanUpdateTime { get; set; } = true;

    internal double CheatTime { get; set; }

    /// <summary>Asks the server for the time once. Returns whether it answered.</summary>
    public async Task<bool> UpdateDeltaTimeFromServer()
    {
        CanUpdateTime = false;
        var reply = await GetLocation();
        if (reply is not null)
        {
            UpdateDeltaTimeFromServer(reply.CurrentTimeInMillisecond);
            LastTimeUpdateTime = TimeService.CurrentTime;
        }

        CanUpdateTime = true;
        return reply is not null;
    }

    /// <summary>Corrects the clock by the server's Unix time.</summary>
    public void UpdateDeltaTimeFromServer(long serverTimeInMilliseconds)
    {
        ServerTimeDeltaInSeconds =
            (serverTimeInMilliseconds - Game.Current.Options.Now().TimeInMilliseconds()) / 1000;
        Log.Info($"[SERVER INFO SYNC] Server Time Delta = {ServerTimeDeltaInSeconds}");
    }

    /// <summary>Returns the server's answer, or null after any error. Errors in a row are logged only once.</summary>
    public async Task<LocationInbound?> GetLocation()
    {
        try
        {
            using var request = CreateRequest(ApiUtilsConfig.Config);
            var answer = await PlatformServices.Current.Network.Send(request);
            var reply = answer.IsSuccess ? JsonSerializer.Deserialize<LocationInbound>(answer.Text) : null;
            var serverTime = reply?.CurrentTimeInMillisecond ?? 0;
            if (serverTime < EarliestPlausibleTime.TimeInMilliseconds() || serverTime >= LatestPlausibleTime.TimeInMilliseconds())
            {
                throw new InvalidDataException($"The answer with status {answer.Status} contains no valid time.");
            }

            isServerFailing = false;
            return reply;
        }
        catch (Exception error)
        {
            if (!isServerFailing)
            {
                isServerFailing = true;
                Log.Error("[SERVER INFO SYNC] The server did not send the time", error);
            }

            return null;
        }
    }

    public static HttpRequestMessage CreateRequest(ApiUtilsConfig.Entry config)
    {
        var request = new HttpRequestMessage(HttpMethod.Get, config.GetAddress(LocationRoute.LOCATION_GET_ROUTE));
        request.Headers.ConnectionClose = true;
        PrepareHeader(request, config);
        return request;
    }

    /// <summary>Signs a request with the secret key. The time stamp is the device's own, uncorrected time.</summary>
    public static void PrepareHeader(HttpRequestMessage request, ApiUtilsConfig.Entry config)
    {
        var createdTime = (long)(Game.Current.Options.Now() - TimeConstant.TimeBase).TotalSeconds;
        request.Headers.Add(LocationTag.API_VERSION_TAG, ToText(config.ApiVersion));
        request.Headers.Add(LocationTag.CREATED_TIME_TAG, ToText(createdTime));
        request.Headers.Add(LocationTag.HASH_TAG,
            HashService.Hash(ToText(createdTime + config.ApiVersion) + config.ApiSecretKey));
    }

    private static string ToText(long number) => number.ToString(CultureInfo.InvariantCulture);
}
