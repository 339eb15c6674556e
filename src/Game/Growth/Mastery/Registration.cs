using Mastery;

namespace PlayerData;

public static partial class PlayerService
{
    public static MasteryService MasteryService => Get<MasteryService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMasteryCollection> MasteryCollection { get; } = new("player_mastery");
}
