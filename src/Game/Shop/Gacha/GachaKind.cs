using Ads;
using Tracking;
using UnlockFeature;

namespace Gacha;

/// <summary>What differs between the kinds of gacha: gear, skills and pets.</summary>
/// <param name="Items">The items that can be summoned.</param>
/// <param name="SpendSource">The name of the expenses in reports.</param>
/// <param name="EarnSource">The name of the summoned items in reports.</param>
/// <param name="AdPlacement">The placement of the ads.</param>
/// <param name="Feature">The feature that has to be unlocked.</param>
public sealed record GachaKind(
    RandomPool Items, SpendSource SpendSource, EarnSource EarnSource, AdPlacementType AdPlacement, FeatureType Feature)
{
    public static IReadOnlyDictionary<GachaType, GachaKind> All() => new Dictionary<GachaType, GachaKind>
    {
        [GachaType.gear] = new(
            new RandomPool(ResourceType.gear_weapon, ResourceType.gear_armor),
            SpendSource.gacha_item, EarnSource.gacha_item, AdPlacementType.gacha_item, FeatureType.item),
        [GachaType.skill] = new(
            new RandomPool(ResourceType.skill),
            SpendSource.gacha_skill, EarnSource.gacha_skill, AdPlacementType.gacha_skill, FeatureType.skill),
        [GachaType.pet] = new(
            new RandomPool(ResourceType.pet),
            SpendSource.gacha_pet, EarnSource.gacha_pet, AdPlacementType.gacha_pet, FeatureType.pet),
    };
}
