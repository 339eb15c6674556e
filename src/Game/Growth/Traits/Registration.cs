namespace PlayerData;

public sealed partial class ResourceKinds
{
    public ResourceKind RandomTrait { get; } = new(ResourceType.random_trait)
    {
        Picture = static _ => LoadSpriteService.LoadCurrencyIcon(MoneyType.trait_key),
        Card = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.uncommon),
        Explanation = static _ => LocalizeConstant.PREVIEW_RANDOM_TRAIT,
    };
}
