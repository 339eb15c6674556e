using MiniGame;

namespace PlayerData;

public static partial class PlayerService
{
    public static MiniGameService MiniGameService => Get<MiniGameService>();
}

public sealed partial class ResourceKinds
{
    public ResourceKind MiniGameChest { get; } = new(ResourceType.mini_game_chest)
    {
        Picture = static id => LoadSpriteService.LoadTowerChestIcon((MiniGameChestType)id),
    };
}
