/*
 * Adds chests to two shared registries: ResourceKinds learns how a chest looks, what it contains
 * and how it is kept, and CheatRows gets a row that opens one.
 */
using Cheat;
using GachaChest;
using Tracking;

namespace PlayerData;

public sealed partial class ResourceKinds
{
    /// <summary>
    /// The card follows the kind, so large gives epic. Ids without a case of their own, special and
    /// unknown ones alike, give mythic.
    /// </summary>
    public ResourceKind GachaChest { get; } = new(ResourceType.gacha_chest)
    {
        PictureKey = static id => LoadSpriteService.LoadGachaChestIcon((GachaChestType)id),
        CardKey = static id => LoadSpriteService.LoadHolderRaritySprite((GachaChestType)id switch
        {
            GachaChestType.summon => RarityEnum.rare,
            GachaChestType.large => RarityEnum.epic,
            GachaChestType.mega => RarityEnum.legendary,
            _ => RarityEnum.mythic,
        }),
        ExplanationKey = KeyWithName<GachaChestType>(LocalizeConstant.PREVIEW_GACHA_CHEST),
        GetContent = static chest => Singleton.Of<GachaChestService>().GetResourceItems(chest),
        GiveToPlayer = static chest => PlayerService.GachaService.AddUnknownChest(chest),
    };
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Chest { get; } = new(CheatRowType.chest, "Chest", static row =>
    {
        var type = row.AddChoice<GachaChestType>();
        // type.Value is read on the click, so the button opens the kind chosen at that moment.
        row.AddButton("Open", () => UIService.ShowResult(ResourceService.Give(
            [new ResourceItem(ResourceType.gacha_chest, (int)type.Value, 1)], EarnSource.cheat, null, ResourceFromType.cheat)));
    });
}
