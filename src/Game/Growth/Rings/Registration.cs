namespace PlayerData;

public sealed partial class ResourceKinds
{
    public ResourceKind Ring { get; } = new(ResourceType.ring)
    {
        Picture = LoadSpriteService.LoadRingIcon,
        Card = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.uncommon),
        Name = Numbered(LocalizeConstant.RING_NAME),
        Explanation = static _ => LocalizeConstant.PREVIEW_RING,
    };
}
