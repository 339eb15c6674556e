using Gameplay.Dungeon;

namespace PlayerData;

public static partial class PlayerService
{
    public static DungeonService DungeonService => Get<DungeonService>();
}
