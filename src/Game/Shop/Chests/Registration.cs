using GachaChest;

namespace PlayerData;

public sealed partial class ResourceKinds
{
    public ResourceKind GachaChest { get; } = new(ResourceType.gacha_chest)
    {
        Open = static chest => Singleton.Of<GachaChestService>().GetResourceItems(chest),
        Receive = static chest => PlayerService.GachaService.KeepClosed(chest),
    };
}
