namespace PlayerData;

public sealed partial class ResourceKinds
{
    public ResourceKind AutoBooster { get; } = new(ResourceType.auto_booster)
    {
        Picture = static _ => LoadSpriteService.LoadAutoBoosterIcon(),
        Name = static _ => $"{ResourceType.auto_booster}",
        Explanation = static _ => LocalizeConstant.PREVIEW_AUTO_BOOSTER,
        IsCounted = false,
    };
}
