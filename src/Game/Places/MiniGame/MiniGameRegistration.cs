using Cheat;
using MiniGame;
using Notification;
using Shop;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static MiniGameService MiniGameService => Get<MiniGameService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMiniGameCollection> MiniGameCollection { get; } = new("player_minigame");
}

public sealed partial class ResourceKinds
{
    public ResourceKind MiniGameChest { get; } = new(ResourceType.mini_game_chest)
    {
        Exists = static id => Enum.IsDefined((MiniGameChestType)id),
        PictureKey = static id => LoadSpriteService.LoadTowerChestIcon((MiniGameChestType)id),
        GetContent = static reward => PlayerService.MiniGameService.GetChestRewards(reward.ResourceId, reward.ResourceBigNumber),
    };
}

public sealed partial class NotificationConditions
{
    public NotificationCondition MiniGame { get; } = new(
        NotificationType.expedition_tower, FeatureType.mini_game, static () => PlayerService.MiniGameService.GetNoti());
}

public sealed partial class PackRules
{
    public PackRule MiniGame { get; } =
        new(PackType.mini_game, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.mini_game));
}

public sealed partial class CheatRows
{
    public CheatRowDefinition MiniGame { get; } = new(CheatRowType.tower, "Mini game", static row =>
    {
        var floor = row.AddNumber("floor");
        row.AddButton("Floor", () => PlayerService.MiniGameService.SetLevelMiniGame(floor.Value));
    });
}
