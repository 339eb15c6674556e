using Zodiac;

namespace PlayerData;

public static partial class PlayerService
{
    public static ZodiacService ZodiacService => Get<ZodiacService>();
}

public sealed partial class ResourceKinds
{
    public ResourceKind ZodiacStarRandom { get; } = new(ResourceType.zodiac_star_random)
    {
        Picture = static rarity => LoadSpriteService.LoadZodiacStarRarity((RarityEnum)rarity),
        Card = static rarity => LoadSpriteService.LoadHolderRaritySprite((RarityEnum)rarity),
    };

    public ResourceKind ZodiacStar { get; } = new(ResourceType.zodiac_star)
    {
        Picture = LoadSpriteService.LoadZodiacStar,
        Card = static id => LoadSpriteService.LoadHolderRaritySprite(PlayerService.ZodiacService.GetStarRarity(id)),
        Name = Numbered(LocalizeConstant.ZODIAC_STAR_NAME),
    };

    public ResourceKind ZodiacPerk { get; } = Perk(
        ResourceType.zodiac_pack_daily_observation, LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_ticket));
}
