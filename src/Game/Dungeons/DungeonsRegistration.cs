using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Dungeon;
using Notification;

namespace PlayerData;

public static partial class PlayerService
{
    public static DungeonService DungeonService => Get<DungeonService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerDungeonCollection> DungeonCollection { get; } = new("player_dungeons");
}

public sealed partial class GameModes
{
    public GameMode GemDungeon { get; } = new(GameplayMode.gem_dungeon, static () => [new ManagerModeDungeonGem()]);

    public GameMode GoldDungeon { get; } = new(GameplayMode.gold_dungeon, static () => [new ManagerModeDungeonGold()]);

    public GameMode RelicDungeon { get; } = new(GameplayMode.relic_dungeon, static () => [new ManagerModeDungeonRelic()]);

    public GameMode TraitDungeon { get; } = new(GameplayMode.trait_dungeon, static () => [new ManagerModeDungeonTrait()]);

    public GameMode RingDungeon { get; } = new(GameplayMode.ring_dungeon, static () => [new ManagerModeDungeonRing()]);
}

public sealed partial class StartPopups
{
    public StartPopup RingDungeon { get; } = new(StartPopupType.ring_dungeon, static () =>
        PlayerService.DungeonService.RingRun is null ? Task.CompletedTask : SheetDungeonRingUI.AskToContinue());
}

public sealed partial class NotificationConditions
{
    public IReadOnlyList<NotificationCondition> Dungeons { get; } =
    [
        .. DungeonKind.All.Select(static dungeon => new NotificationCondition(
            dungeon.Notification, dungeon.Feature, () => PlayerService.DungeonService.GetDungeonNotification(dungeon.Mode))),
    ];
}
