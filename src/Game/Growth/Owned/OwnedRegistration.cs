using Cheat;
using Effect;
using Owned;

namespace PlayerData;

public static partial class PlayerService
{
    /// <summary>The items of a type that is owned in copies; null for all other types.</summary>
    public static OwnedItems? GetOwnedItems(ResourceType type) => ResourceKinds.Find(type)?.Items?.Invoke();
}

public sealed partial class ResourceKinds
{
    private static ResourceKind MakeForOwnedItems(
        ResourceType type, Func<OwnedItems> items, ModalType detailsModal, string name, Func<int, string> picture) => new(type)
        {
            Items = items,
            DetailsModal = detailsModal,
            Picture = picture,
            Card = id => items().GetRarity(id) is var rarity and not RarityEnum.none
                ? LoadSpriteService.LoadHolderRaritySprite(rarity)
                : "",
            Name = Numbered(name),
            Receive = reward => items().OnEarn(reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger()),
            GetRemainValue = id => items().GetFragmentOwned(id),
            GetRarityData = () => items().Table.GetRarityData(),
        };
}

public sealed partial class EffectSources
{
    private static EffectSource MakeForOwnedItems(EffectGroup group, ResourceType type) =>
        new(group, () => PlayerService.GetOwnedItems(type)!.Effects);
}

public sealed partial class CheatTabs
{
    private static CheatTab MakeForOwnedItems(CheatTabType type, string name, Func<OwnedItems> items) => new(type, name, row =>
    {
        var id = row.Number("id", "Invalid id");
        var amount = row.Number("amount");
        row.Button("Earn", () => items().CheatEarn(id.Value, amount.Value));
        row.Button("All", () => EarnAll(items(), amount.Value));
    })
    {
        Plenty = () =>
        {
            EarnAll(items(), 20);
            items().QuickEquip();
        },
    };

    private static void EarnAll(OwnedItems items, int amount)
    {
        foreach (var id in items.Table.Ids)
        {
            items.CheatEarn(id, amount);
        }
    }
}
