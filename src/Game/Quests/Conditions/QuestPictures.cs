using Character;

namespace QuestBase;

/// <summary>The pictures beside quests, which show what the quest is about.</summary>
public static class QuestPictures
{
    public static string Find(QuestData quest) => quest switch
    {
        { QuestTarget: QuestTarget.money } => LoadSpriteService.LoadCurrencyIcon((MoneyType)quest.TargetId),
        { QuestTarget: QuestTarget.stat } => LoadSpriteService.LoadStatIcon((StatType)quest.TargetId),
        { QuestTarget: QuestTarget.dungeon_gem } => LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_gem_key),
        { QuestTarget: QuestTarget.dungeon_gold } => LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_gold_key),
        { QuestTarget: QuestTarget.dungeon_relic } => LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_relic_key),
        { QuestTarget: QuestTarget.dungeon_trait } => LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_trait_key),
        { QuestTarget: QuestTarget.dungeon_ring } => LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_ring_key),
        { QuestType: QuestType.defeat_enemy } => "icon_menu/skull",
        { QuestType: QuestType.clear_mode } => "enemy_icons/b1",
        { QuestType: QuestType.clear_any_mode } => LoadSpriteService.LoadStatIcon(StatType.attack),
        { QuestType: QuestType.summon or QuestType.summon_event } => LoadSpriteService.LoadGachaChestIcon(GachaChest.GachaChestType.summon),
        { QuestType: QuestType.watch_ad } => "icon_menu/ad",
        { QuestType: QuestType.obtain_idle_reward } => "icon_menu/idle_reward",
        _ => "icon_menu/daily_quest",
    };
}
