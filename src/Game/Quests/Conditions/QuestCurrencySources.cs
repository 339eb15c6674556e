using Direction;
using Relic;

namespace QuestBase;

/// <summary>Finds where the player gets more of the currencies that quests need.</summary>
public static class QuestCurrencySources
{
    private static RelicService Relics => PlayerService.RelicService;

    /// <summary>
    /// Returns where to get a currency that the quest asks for, or that the player lacks to go on; else null.
    /// </summary>
    public static (DirectionType Direction, int TargetId)? FindSource(QuestData quest) => FindNeededCurrency(quest) switch
    {
        MoneyType.relic => (DirectionType.dungeon, (int)SheetType.sheet_dungeon_relic),
        MoneyType.trait_key or MoneyType.elder_stone => (DirectionType.dungeon, (int)SheetType.sheet_dungeon_trait),
        MoneyType.ore or MoneyType.exp_shard => (DirectionType.tower, -1),
        _ => null,
    };

    private static MoneyType FindNeededCurrency(QuestData quest) => quest switch
    {
        { QuestType: QuestType.earn_currency, QuestTarget: QuestTarget.money } => (MoneyType)quest.TargetId,
        { QuestType: QuestType.earn_currency, QuestTarget: QuestTarget.relic } when !Relics.CanFind() => MoneyType.relic,
        { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.relic } when !Relics.CanFindOrEnhance() => MoneyType.relic,
        { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.trait_key } when LacksTraitKeys() => MoneyType.trait_key,
        { QuestTarget: QuestTarget.research } when LacksOre() => MoneyType.ore,
        { QuestTarget: QuestTarget.hero_level } when LacksShards() => MoneyType.exp_shard,
        _ => MoneyType.none,
    };

    private static bool LacksTraitKeys() =>
        PlayerService.TraitService.CanChangeTrait(out _).LogicCode == LogicCode.NOT_ENOUGH_RESOURCES;

    private static bool LacksOre() => PlayerService.AlchemyService is var alchemy &&
        alchemy.Board.Nodes.Any(node => alchemy.CanBeginResearch(node.Id)) && !alchemy.Board.Nodes.Any(node => alchemy.CanEnhance(node.Id));

    // False while an ad can bring hero shards: the quest then leads to the heroes, where the ad is offered.
    private static bool LacksShards() =>
        !PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.exp_shard, 1) && !PlayerService.HeroService.Ads.CanWatch;
}
