/*
 * Makes the settings service reachable through PlayerService and gives its collection the save key
 * player_setting.
 */
using Settings;

namespace PlayerData;

public static partial class PlayerService
{
    public static SettingService SettingService => Get<SettingService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerSettingCollection> SettingCollection { get; } = new("player_setting");
}
