using Relic;

namespace PlayerData;

public static partial class PlayerService
{
    public static RelicService RelicService => Get<RelicService>();
}
