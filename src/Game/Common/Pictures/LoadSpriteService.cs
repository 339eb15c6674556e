using Artifact;
using Character;
using Effect;
using Enemy;
using EventAngryGiant;
using Events;
using Gacha;
using GachaChest;
using Gameplay;
using Gameplay.Dungeon;
using MiniGame;
using Player;
using Relic;
using Trait;
using WorldLand;

namespace Utils;

/// <summary>Returns the keys of the pictures of heroes, currencies, rarities and so on.</summary>
/// <remarks>
/// The keys are for <see cref="Engine.Picture.Key"/> and <see cref="Engine.Node.Background"/>. The key is empty for
/// types that have no picture. Views that always show the same picture contain its key themselves.
/// </remarks>
public static class LoadSpriteService
{
    /// <summary>The icon of a reward or a cost.</summary>
    public static string LoadIcon(ResourceType resourceType, int id) => ResourceKinds.Find(resourceType, id)?.PictureKey(id) ?? "";

    public static string LoadHeroIcon(int heroId) => $"icon_hero/{heroId}";

    public static string LoadHeroRarityIcon(HeroRarityType rarity) => $"icon_rarity/{rarity}";

    /// <summary>The drawing of a hero at full length.</summary>
    public static string LoadHeroBanner(int heroId) => $"heroes/hero_{heroId}";

    /// <summary>The icon of the skill that only this hero has.</summary>
    public static string LoadHeroUniqueSkillIcon(int heroId) => $"icon_unique_skill/{heroId}";

    /// <summary>The background of an item's card. It can be stretched.</summary>
    public static string LoadHolderRaritySprite(RarityEnum rarity) => $"ui/card_{rarity}";

    /// <inheritdoc cref="LoadHolderRaritySprite(RarityEnum)"/>
    public static string LoadHolderRaritySprite(HeroRarityType rarity) => rarity switch
    {
        HeroRarityType.A => LoadHolderRaritySprite(RarityEnum.legendary),
        HeroRarityType.S => LoadHolderRaritySprite(RarityEnum.mythic),
        HeroRarityType.SS => LoadHolderRaritySprite(RarityEnum.exotic),
        _ => "",
    };

    /// <summary>The background of the card of any item or reward. May be empty for ids that don't exist.</summary>
    public static string LoadHolder(ResourceType type, int id) => ResourceKinds.Find(type, id)?.CardKey(id) ?? "";

    /// <summary>The badge with the letter of a rarity.</summary>
    public static string LoadRankRaritySprite(RarityEnum rarity) =>
        rarity is >= RarityEnum.common and <= RarityEnum.exotic
            ? $"icon_rarity/{RarityService.GetRankRarityString(rarity)}"
            : "";

    public static string LoadRarityIcon(RarityItemType rarity) => $"icon_rarity/{rarity}";

    public static string LoadTraitRarityIcon(TraitRarity rarity) => $"icon_rarity/{rarity}";

    public static string LoadWeaponIcon(int id) => $"equipment_weapon/{id}";

    public static string LoadArmorIcon(int id) => $"equipment_armor/{id}";

    public static string LoadRingIcon(int ringSkillId) => $"icon_ring/{ringSkillId}";

    /// <summary>The badge of a kind of gear, such as weapon_icon_type.</summary>
    public static string LoadIconType(string spriteName) => $"icon_type/{spriteName}";

    public static string LoadSkillIconSquare(int skillId) => $"icon_skill/{skillId}";

    public static string LoadPetIcon(int petId) => $"icon_pet/{petId}";

    public static string LoadStatIcon(StatType stat) => $"stat_type/{stat}";

    /// <summary>The icon beside the name of an effect. Effects on stats of the hero have the stat's icon.</summary>
    public static string LoadEffectIcon(EffectData effect) => effect.EffectType switch
    {
        EffectType.stat_change or EffectType.base_stat_change => LoadStatIcon((StatType)effect.EffectTargetId),
        EffectType.cooldown_all_skills or EffectType.cooldown_longest_skill =>
            LoadOwnedEffectNodeIcon(EffectType.all_skills_cooldown_change, StatType.none),
        EffectType.use_skill => LoadSkillIconSquare(effect.EffectTargetId),
        EffectType.use_skill_type => LoadRankRaritySprite((RarityEnum)effect.EffectTargetId),
        EffectType.ring_rarity_up => LoadPowerArrowIcon(isUp: true),
        _ => LoadOwnedEffectNodeIcon(effect.EffectType, (StatType)effect.EffectTargetId),
    };

    /// <summary>The icon of a lasting bonus. The stat is only used for bonuses on stats.</summary>
    public static string LoadOwnedEffectNodeIcon(EffectType effect, StatType stat) => effect switch
    {
        EffectType.stat_change or EffectType.base_stat_change => $"icon_bonus/{EffectType.stat_change}_{stat}",
        EffectType.pet_stat_change => $"icon_bonus/{effect}_{stat}",
        _ => $"icon_bonus/{effect}",
    };

    /// <inheritdoc cref="LoadOwnedEffectNodeIcon"/>
    public static string LoadMasteryNodeIcon(EffectType effect, StatType stat) => LoadOwnedEffectNodeIcon(effect, stat);

    public static string LoadRelicIcon(RelicType type, int id) => $"icon_relic/{type}_{id}".ToLowerInvariant();

    /// <summary>The icon of an artifact; -1 is the icon of an empty slot for this type.</summary>
    public static string LoadArtifactIcon(ArtifactType type, int id) => $"icon_artifact/{type}_{id}".ToLowerInvariant();

    public static string LoadTraitSynergyIcon(TraitSynergy synergy) => $"icon_trait_synergy/{synergy}";

    public static string LoadCurrencyIcon(MoneyType money) => money == MoneyType.none ? "" : $"icon_currency/{money}";

    public static string LoadTowerChestIcon(MiniGameChestType chest) => $"icon_tower_chest/{chest}";

    public static string LoadGachaChestIcon(GachaChestType chest) => $"icon_gacha_chest/{chest}";

    public static string LoadRemoveAdIcon() => "shop/decor_remove_ad";

    public static string LoadAllDungeonKeyIcon() => "icon_menu/dungeon";

    /// <summary>The icon of a permanent perk of a shop pack.</summary>
    public static string LoadIconIncrease(ResourceType perk) => LoadIcon(perk, 0);

    public static string LoadZodiacStarRarity(RarityEnum rarity) => $"icon_zodiac/{rarity}";

    public static string LoadZodiacStar(int starId) =>
        LoadZodiacStarRarity(PlayerService.ZodiacService.GetStarRarity(starId));

    public static string LoadHolderZodiacStarRarity(RarityEnum rarity) => $"icon_zodiac/holder_{rarity}";

    public static string LoadWorldLandClass(WorldLandClass landClass) => $"icon_world_land_class/{landClass}";

    public static string LoadLandIcon(int landId) => $"icon_world_land_class/{landId}";

    public static string LoadEventBanner(EventType eventType) => $"events/{eventType}";

    public static string LoadAngryGiantRankIcon(EventAngryGiantRankType rank) => $"events/angry_giant_rank/{rank}";

    public static string LoadAngryGiantRankIconBig(EventAngryGiantRankType rank) => $"events/angry_giant_rank/{rank}_big";

    /// <summary>The medal for a place in the ranking of the Angry Giant event: 1 to 3, and 4 for all others.</summary>
    public static string LoadAngryGiantPositionIcon(string rankName) => $"events/angry_giant_rank/{rankName}";

    /// <inheritdoc cref="LoadAngryGiantPositionIcon"/>
    public static string LoadAngryGiantPositionIconBig(string rankName) => $"events/angry_giant_rank/{rankName}_big";

    public static string LoadAngryGiantChestIcon(string rankName) => $"events/angry_giant_rank/icon_league_chest_{rankName}";

    public static string LoadEvenLetter(int id) => $"events/letter_{id}";

    public static string LoadEventLetterTicket() => "events/letter_ticket";

    public static string LoadGachaHolderSprite(GachaType gacha) => $"shop/holder_gacha_{gacha}";

    /// <summary>The decoration of a shop pack, the default one for an empty name.</summary>
    public static string LoadShopBundleDecor(string? spriteName) =>
        $"shop/decor_{(string.IsNullOrEmpty(spriteName) ? "default" : spriteName)}";

    /// <inheritdoc cref="LoadShopBundleDecor"/>
    public static string LoadShopSpecialDecor(string? spriteName) => LoadShopBundleDecor(spriteName);

    /// <summary>The background of a shop pack, the default one for an empty name.</summary>
    public static string LoadShopBackground(string? spriteName) =>
        $"shop/holder_{(string.IsNullOrEmpty(spriteName) ? "default" : spriteName)}";

    /// <summary>The icon of a pack of gems, 1 for the smallest.</summary>
    public static string LoadGemPackIcon(int packId) => $"shop/gem_icon_pack_{packId}";

    /// <summary>The lower part of a dungeon's picture, in front of the background and behind the fighters.</summary>
    public static string LoadDungeonBackground(GameplayMode mode) => mode switch
    {
        GameplayMode.gem_dungeon => "dungeons/gem",
        GameplayMode.gold_dungeon => "dungeons/gold",
        GameplayMode.relic_dungeon => "dungeons/relic",
        GameplayMode.trait_dungeon => "dungeons/trait",
        GameplayMode.ring_dungeon => "dungeons/ring",
        _ => "",
    };

    /// <summary>The icon of a kind of fight in the ring dungeon.</summary>
    public static string LoadRingDungeonModeImage(DungeonRingDifficultMode difficulty, int modeId) =>
        $"icon_ring_dungeon/{difficulty}_{modeId}";

    /// <summary>A picture of the mini game's view, such as title, banner, board or block, for a kind of room.</summary>
    public static string LoadTowerImage(string piece, MiniGameRoomType room) => $"tower/{piece}_{room}";

    public static string LoadBossIcon(EnemyType enemy) => $"enemy_icons/{enemy}";

    public static string LoadPowerArrowIcon(bool isUp) => isUp ? "icon_menu/arrow_up" : "icon_menu/arrow_down";

    /// <inheritdoc cref="LoadBooster"/>
    public static string LoadAutoBoosterIcon(int id) => $"icon_booster/{id}";

    /// <summary>The icon of the auto booster, which never runs out.</summary>
    public static string LoadAutoBoosterIcon() => "icon_booster/auto_booster_icon";

    public static string LoadBoosterIconActive(string value) => $"icon_booster/{value}_icon_active";

    public static string LoadBoosterIconDeactive(string value) => $"icon_booster/{value}_icon_deactive";

    public static string LoadBoosterActive(int boosterId) => $"icon_booster/{boosterId}_active";

    /// <summary>The icon of a booster that is not active.</summary>
    public static string LoadBooster(int boosterId) => $"icon_booster/{boosterId}";
}
