using Cheat;
using Effect;
using Owned;

namespace PlayerData;

public static partial class PlayerService
{
    /// <summary>The things of a type that are owned in copies; none for all other types.</summary>
    public static OwnedItems? GetOwnedItems(ResourceType type) => type switch
    {
        ResourceType.gear_weapon => GearService.Weapons,
        ResourceType.gear_armor => GearService.Armors,
        ResourceType.skill => SkillService.Skills,
        ResourceType.pet => PetService.Pets,
        _ => null,
    };
}

public sealed partial class ResourceKinds
{
    private static ResourceKind Owned(ResourceType type) => new(type)
    {
        Receive = static reward => PlayerService.GetOwnedItems(reward.ResourceType)!
            .OnEarn(reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger()),
        GetRemainValue = id => PlayerService.GetOwnedItems(type)!.GetFragmentOwned(id),
        GetRarityData = () => PlayerService.GetOwnedItems(type)!.Table.GetRarityData(),
    };
}

public sealed partial class EffectSources
{
    private static EffectSource Owned(EffectRound round, ResourceType type) =>
        new(round, () => PlayerService.GetOwnedItems(type)!.Effects);
}

public sealed partial class CheatTabs
{
    private static CheatTab Owned(CheatTabType type, string name, Func<OwnedItems> items) => new(type, name, row =>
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
