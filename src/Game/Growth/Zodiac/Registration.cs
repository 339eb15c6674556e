using Zodiac;

namespace PlayerData;

public static partial class PlayerService
{
    public static ZodiacService ZodiacService => Get<ZodiacService>();
}
