using Gacha;

namespace PlayerData;

public static partial class PlayerService
{
    public static GachaService GachaService => Get<GachaService>();
}
