using Cheat;
using Effect;
using Owned;

namespace PlayerData;

public static partial class PlayerService
{
    /// <summary>The items of a type that is owned in copies; null for all other types.</summary>
    public static OwnedItems? GetOwnedItems(ResourceType type) => ResourceKinds.Find(type)?.GetOwnedItems?.Invoke();
}

public sealed partial class ResourceKinds
{
    private static ResourceKind MakeForOwnedItems(
        ResourceType type, Func<OwnedItems> items, ModalType detailsModal, string name, Func<int, string> picture) => new(type)
        {
            GetOwnedItems = items,
            DetailsModal = detailsModal,
            PictureKey = picture,
            CardKey = id => items().GetRarity(id) is var rarity and not RarityEnum.none
                ? LoadSpriteService.LoadHolderRaritySprite(rarity)
                : "",
            NameKey = KeyWithId(name),
            GiveToPlayer = reward => items().OnEarn(reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger()),
            GetRemainValue = id => items().GetFragmentOwned(id),
            GetRarityData = () => items().Table.GetRarityData(),
        };
}

public sealed partial class EffectSources
{
    private static EffectSource MakeForOwnedItems(EffectGroup group, ResourceType type) =>
        new(group, () => PlayerService.GetOwnedItems(type)!.Effects);
}

public sealed partial class CheatRows
{
    private static CheatRowDefinition MakeForOwnedItems(CheatRowType type, string name, Func<OwnedItems> items) => new(type, name, row =>
    {
        var id = row.AddNumber("id", "Invalid id");
        var amount = row.AddNumber("amount");
        row.AddButton("Earn", () => items().CheatEarn(id.Value, amount.Value));
        row.AddButton("All", () => EarnAll(items(), amount.Value));
    })
    {
        GivePlenty = () =>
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
