/*
 * Connects the world land to the game's shared systems by adding its entries to partial classes
 * for services, saves, resources, notifications, packs, modes and cheats. Entries that need the
 * service look it up inside lambdas, so it is fetched when they are called and not when they are
 * created.
 */
using Cheat;
using GachaChest;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.WorldLand;
using Notification;
using Shop;
using UnlockFeature;
using WorldLand;

namespace PlayerData;

public static partial class PlayerService
{
    public static WorldLandService WorldLandService => Get<WorldLandService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerWorldLandCollection> WorldLandCollection { get; } = new("player_world_land");
}

public sealed partial class PackBonusTexts
{
    /// <summary>
    /// Both texts are whole percentages of extra gain. The soul value is already an added share, so
    /// 0.5 gives 50, but the storage value is a full factor, so 1 is taken off first and 1.5 gives
    /// 50 too. Rounding comes before the cast, which would otherwise cut 49.99 down to 49.
    /// </summary>
    public IReadOnlyList<PackBonusText> WorldLand { get; } =
    [
        new(ResourceType.world_pack_increase_idle_reward,
            static () => (int)MathF.Round(100 * PlayerService.WorldLandService.Config.AdConfig.PackIdleSoulMultiplier)),
        new(ResourceType.world_pack_larger_storage,
            static () => (int)MathF.Round(100 * (PlayerService.WorldLandService.Config.AdConfig.PackMaxStorageMultiplier - 1))),
    ];
}

public sealed partial class ResourceKinds
{
    /// <summary>
    /// The resource id is the land's number, counted from 1. Giving the reward unlocks that land,
    /// and its amount is not read.
    /// </summary>
    public ResourceKind Land { get; } = new(ResourceType.land)
    {
        Exists = static id => PlayerService.WorldLandService.Config.GetLandData(id) is not null,
        PictureKey = LoadSpriteService.LoadLandIcon,
        CardKey = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.uncommon),
        NameKey = KeyWithId(LocalizeConstant.LAND_ID_X),
        GiveToPlayer = static reward => PlayerService.WorldLandService.OnUnlockLand(reward.ResourceId),
    };

    public IReadOnlyList<ResourceKind> WorldLandPerks { get; } =
    [
        MakePerk(ResourceType.world_pack_increase_idle_reward, LoadSpriteService.LoadCurrencyIcon(MoneyType.soul)),
        MakePerk(ResourceType.world_pack_larger_storage, LoadSpriteService.LoadGachaChestIcon(GachaChestType.large)),
    ];
}

public sealed partial class NotificationConditions
{
    /// <summary>
    /// Holds once an inhabited land's soul reaches its capacity at the current rate. As capacity
    /// falls when the ad bonus ends, this can become true without new soul.
    /// </summary>
    public NotificationCondition WorldLand { get; } = new(NotificationType.world_land_idle_soul_max, FeatureType.world_land,
        static () => PlayerService.WorldLandService.IsHaveAnyLandReachMaxIdleSoul());
}

public sealed partial class PackRules
{
    public PackRule WorldLand { get; } =
        new(PackType.world_land, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.world_land))
        {
            IsOneTimePackOwned = static () => PlayerService.WorldLandService.IsBuffPackBought(),
        };
}

public sealed partial class GameModes
{
    public GameMode WorldLand { get; } = new(GameplayMode.world_land, static () => [new ManagerModeWorldLand()]);
}

public sealed partial class CheatRows
{
    public CheatRowDefinition WorldLand { get; } = new(CheatRowType.world_land, "World land", static row =>
    {
        var number = row.AddNumber("level or exp");
        // A number outside 0 to 100 throws before any land is changed.
        row.AddButton("All lands", () => PlayerService.WorldLandService.CheatUnlockAllLand(number.Value));
        // OnReceiveWorldExp has already given the level rewards when it returns them, so they must
        // not be given again here.
        row.AddButton("World exp", () => UIService.ShowRewards(
            PlayerService.WorldLandService.OnReceiveWorldExp(number.Value), checkCondition: true, useActivity: false));
        // Two hours are 7200 seconds, or 1440 rounds of 5 seconds, which is as many as a land
        // holds without the pack.
        row.AddButton("2 hours", static () => PlayerService.WorldLandService.CheatTime(TimeSpan.FromHours(2)));
        row.AddButton("Artifacts", static () => PlayerService.ArtifactService.CheatAll());
    })
    {
        GivePlenty = static () =>
        {
            // Without an argument, the lands are set to the highest level, 100.
            PlayerService.WorldLandService.CheatUnlockAllLand();
            PlayerService.ArtifactService.CheatAll();
        },
    };
}
