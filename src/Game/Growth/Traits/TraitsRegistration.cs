using Effect;
using Shop;
using Trait;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static TraitService TraitService => Get<TraitService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerTraitCollection> TraitCollection { get; } = new("player_traits");
}

public sealed partial class EffectSources
{
    public EffectSource Traits { get; } =
        new(EffectGroup.others, static () => PlayerService.TraitService.GetAllActiveTraitEffects());
}

public sealed partial class ResourceKinds
{
    public ResourceKind RandomTrait { get; } = new(ResourceType.random_trait)
    {
        PictureKey = static _ => LoadSpriteService.LoadCurrencyIcon(MoneyType.trait_key),
        CardKey = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.uncommon),
        ExplanationKey = static _ => LocalizeConstant.PREVIEW_RANDOM_TRAIT,
    };
}

public sealed partial class PackRules
{
    public PackRule Trait { get; } = new(PackType.trait, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.trait));
}
