using GachaChest;
using WorldLand;

namespace PlayerData;

public static partial class PlayerService
{
    public static WorldLandService WorldLandService => Get<WorldLandService>();
}

public sealed partial class ResourceKinds
{
    public ResourceKind Land { get; } = new(ResourceType.land)
    {
        Picture = LoadSpriteService.LoadLandIcon,
        Card = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.uncommon),
        Name = Numbered(LocalizeConstant.LAND_ID_X),
    };

    public IReadOnlyList<ResourceKind> LandPerks { get; } =
    [
        Perk(ResourceType.world_pack_increase_idle_reward, LoadSpriteService.LoadCurrencyIcon(MoneyType.soul)),
        Perk(ResourceType.world_pack_larger_storage, LoadSpriteService.LoadGachaChestIcon(GachaChestType.large)),
    ];
}
