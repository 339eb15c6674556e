/*
 * Adds the tracking collection to the save service under the name "player_tracking".
 */
using Tracking;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerTrackingCollection> TrackingCollection { get; } = new("player_tracking");
}
