using Zodiac.Message;

namespace Zodiac;

/// <summary>The card of an item that a star can hold.</summary>
public sealed class EquipItemElement : ItemCard
{
    public EquipItemElement(ZodiacStarCsv star, int itemId)
        : base(150)
    {
        var service = PlayerService.ZodiacService;
        var level = ZodiacService.GetItemLevel(star.EquipItemType, itemId);
        ItemId = itemId;
        Clicked = () => WorldMessenger.Pub(new ZodiacEquipItemSelect(itemId));
        SetData(ZodiacService.GetResourceType(star.EquipItemType), itemId);
        SetLevel(level, star.EquipItemLevel);
        IsLocked = level == 0;
        IsTicked = service.GetPlayerStar(star.Id)?.EquippedItemId == itemId;
        IsLevelTooLow = level > 0 && level < star.EquipItemLevel;
    }

    public int ItemId { get; }
}
