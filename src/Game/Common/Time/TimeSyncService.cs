using System.Globalization;
using System.Text.Json;
using Core.Toolkit.Hash;
using Platform;

namespace TimeManager;

/// <summary>Learns from the game's server how far the device's clock is off.</summary>
public sealed class TimeSyncService
{
    // An answer from before the game existed, or in seconds, is no time.
    private static readonly DateTime Earliest = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly DateTime Latest = new(2200, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private bool isFailing;

    /// <summary>The server's clock less the device's.</summary>
    public long ServerTimeDeltaInSeconds { get; set; }

    /// <summary>When the server last answered, by the clock that it set right.</summary>
    public DateTime LastTimeUpdateTime { get; set; }

    /// <summary>False while the server is being asked.</summary>
    public bool CanUpdateTime { get; set; } = true;

    internal double CheatTime { get; set; }

    /// <summary>Asks the server once, and tells whether it answered.</summary>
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

    /// <summary>Sets the clock right by the server's Unix time.</summary>
    public void UpdateDeltaTimeFromServer(long serverTimeInMilliseconds)
    {
        ServerTimeDeltaInSeconds =
            (serverTimeInMilliseconds - Game.Current.Options.Now().TimeInMilliseconds()) / 1000;
        Log.Info($"[SERVER INFO SYNC] Server Time Delta = {ServerTimeDeltaInSeconds}");
    }

    /// <summary>The server's answer, or none whatever went wrong. A lasting trouble is logged once.</summary>
    public async Task<LocationInbound?> GetLocation()
    {
        try
        {
            using var request = CreateRequest(ApiUtilsConfig.Config);
            var answer = await PlatformServices.Current.Network.Send(request);
            var reply = answer.IsSuccess ? JsonSerializer.Deserialize<LocationInbound>(answer.Text) : null;
            var time = reply?.CurrentTimeInMillisecond ?? 0;
            if (time < Earliest.TimeInMilliseconds() || time >= Latest.TimeInMilliseconds())
            {
                throw new InvalidDataException($"The answer with status {answer.Status} holds no time.");
            }

            isFailing = false;
            return reply;
        }
        catch (Exception error)
        {
            if (!isFailing)
            {
                isFailing = true;
                Log.Error("[SERVER INFO SYNC] The server does not tell the time", error);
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

    /// <summary>Signs a request. The server knows the key; the moment is the device's own, however wrong.</summary>
    public static void PrepareHeader(HttpRequestMessage request, ApiUtilsConfig.Entry config)
    {
        var createdTime = (long)(Game.Current.Options.Now() - TimeConstant.TimeBase).TotalSeconds;
        request.Headers.Add(LocationTag.API_VERSION_TAG, Text(config.ApiVersion));
        request.Headers.Add(LocationTag.CREATED_TIME_TAG, Text(createdTime));
        request.Headers.Add(LocationTag.HASH_TAG,
            HashService.Hash(Text(createdTime + config.ApiVersion) + config.ApiSecretKey));
    }

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
