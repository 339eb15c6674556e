using UnlockFeature;

namespace QuestBase;

/// <summary>The features in which quests are done.</summary>
public static class QuestFeatures
{
    /// <summary>
    /// Returns the features that must be unlocked for a quest; none if it can be done from the start. The quest leads
    /// to the last of them, unless its row in the table names another place.
    /// </summary>
    public static IReadOnlyList<FeatureType> Find(QuestData quest) => quest switch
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
            // Ore is found in another feature than the one that uses it.
            MoneyType.ore => [FeatureType.mini_game],
            var money => FeatureViews.FindFeatureFor(money) is { } feature ? [feature] : [],
        },
        _ => [],
    };
}
