using Research;

namespace PlayerData;

public static partial class PlayerService
{
    public static AlchemyService AlchemyService => Get<AlchemyService>();
}
