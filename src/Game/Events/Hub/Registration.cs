using Events;

namespace PlayerData;

public static partial class PlayerService
{
    public static EventService EventService => Get<EventService>();
}
