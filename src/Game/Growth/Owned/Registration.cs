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
