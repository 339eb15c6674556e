using Ads;
using Tracking;
using UnlockFeature;

namespace Gacha;

/// <summary>What belongs to one kind of summons.</summary>
/// <param name="Items">What it brings.</param>
/// <param name="SpendSource">How reports name what is paid for it.</param>
/// <param name="EarnSource">How reports name what comes of it.</param>
/// <param name="AdPlacement">Where its ads are watched.</param>
/// <param name="Feature">What must be open for it.</param>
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
