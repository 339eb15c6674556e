using UnlockFeature;

namespace QuestBase;

/// <summary>The features in which quests are done.</summary>
public static class QuestPlaces
{
    /// <summary>What must be open for a quest to be possible; none for those that the road itself brings.</summary>
    public static IReadOnlyList<FeatureType> FeaturesOf(QuestData quest) => quest switch
    {
        { QuestType: QuestType.summon or QuestType.summon_event } => quest.QuestTarget switch
        {
            QuestTarget.skill => [FeatureType.shop, FeatureType.skill],
            QuestTarget.pet => [FeatureType.shop, FeatureType.pet],
            _ => [FeatureType.shop, FeatureType.item],
        },
        { QuestType: QuestType.obtain_idle_reward } => [FeatureType.idle_reward],
        { QuestType: QuestType.receive_booster } => [FeatureType.booster],
        { QuestType: QuestType.world_land_level_reach } => [FeatureType.world_land],
        { QuestTarget: QuestTarget.dungeon_gem } => [FeatureType.gem_dungeon],
        { QuestTarget: QuestTarget.dungeon_gold } => [FeatureType.gold_dungeon],
        { QuestTarget: QuestTarget.dungeon_relic } => [FeatureType.relic_dungeon],
        { QuestTarget: QuestTarget.dungeon_trait } => [FeatureType.trait_dungeon],
        { QuestTarget: QuestTarget.dungeon_ring } => [FeatureType.ring_dungeon],
        { QuestTarget: QuestTarget.daily_quest } => [FeatureType.daily_quest],
        { QuestTarget: QuestTarget.hero_level } => [FeatureType.change_hero],
        { QuestTarget: QuestTarget.relic } => [FeatureType.relic],
        { QuestTarget: QuestTarget.research } => [FeatureType.research],
        { QuestTarget: QuestTarget.ring } => [FeatureType.ring],
        { QuestType: QuestType.watch_ad } => [FeatureType.shop],
        { QuestTarget: QuestTarget.money } => (MoneyType)quest.TargetId switch
        {
            MoneyType.ore or MoneyType.mini_game_torch or MoneyType.mini_game_light_sphere or MoneyType.mini_game_magic_wand =>
                [FeatureType.mini_game],
            MoneyType.crystal => [FeatureType.mine],
            MoneyType.exp_shard => [FeatureType.change_hero],
            MoneyType.relic => [FeatureType.relic],
            MoneyType.ring_dust => [FeatureType.ring],
            MoneyType.soul => [FeatureType.world_land],
            MoneyType.trait_key => [FeatureType.trait],
            MoneyType.zodiac_ticket or MoneyType.zodiac_exp => [FeatureType.zodiac],
            MoneyType.candy or MoneyType.trophy or MoneyType.event_angry_giant_key => [FeatureType.event_angry_giant],
            _ => [],
        },
        _ => [],
    };

    /// <summary>Whether all that a quest needs has been built. Those that lack something are left out everywhere.</summary>
    public static bool IsThere(QuestData quest) => FeaturesOf(quest).All(FeaturePlaces.IsBuilt);
}
