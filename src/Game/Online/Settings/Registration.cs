using Settings;

namespace PlayerData;

public static partial class PlayerService
{
    public static SettingService SettingService => Get<SettingService>();
}
