using QuestBase;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Spends urns on new relics, and on the relic with the lowest level.</summary>
    public Habit UpgradeRelics { get; } = new(FeatureType.relic, static () =>
    {
        var service = PlayerService.RelicService;
        while (service.UnlockNewRelic(out _).LogicCode == LogicCode.SUCCESS)
        {
        }

        while (service.Relics.GetOwnedIds().Where(ShouldEnhance).OrderBy(service.Relics.GetLevel)
            .Select(static id => (int?)id).FirstOrDefault() is { } lowestRelic)
        {
            service.Relics.Enhance(lowestRelic);
        }

        // A new relic is worth sixteen levels, so a level is only bought if it costs at most a sixteenth. If a quest
        // asks for a new relic, the player saves all urns for it. If a quest asks to spend urns, every level is bought.
        bool ShouldEnhance(int id)
        {
            var quest = PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData;
            return quest?.QuestTarget != QuestTarget.relic && service.Relics.GetEnhanceCost(id, out var cost) &&
                PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.relic, cost) &&
                (quest is { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.relic } ||
                    !service.GetFindCost(out var findCost) || cost * 16 <= findCost);
        }
    });
}
