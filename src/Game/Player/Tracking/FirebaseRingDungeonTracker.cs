/*
 * Sends a ring dungeon run as a single event whose number of parameters grows with the list of
 * offers.
 */
using System.Text.Json;
using Gameplay.Dungeon;
using Platform;

namespace Tracking;

/// <summary>Reports runs through the ring dungeon.</summary>
public static class FirebaseRingDungeonTracker
{
    /// <summary>
    /// An offer at wave 3 becomes the parameter ring_3, whose value is JSON with the keys options
    /// and picked.
    /// </summary>
    public static void LogRingDungeon(int level, int maxWave, IReadOnlyList<RingTrackingData> data) =>
        FirebaseEvent.Log(FirebaseEventName.RING_DUNGEON, () =>
        [
            new(FirebaseParam.RING_LEVEL, level),
            new(FirebaseParam.RING_MAX_WAVE, maxWave),
            .. data.Select(offer => new EventParameter($"ring_{offer.Wave}", JsonSerializer.Serialize(
                new Dictionary<string, object> { ["options"] = offer.Options, ["picked"] = offer.SelectedOption }))),
        ]);
}
