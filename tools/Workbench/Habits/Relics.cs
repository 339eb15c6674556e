using QuestBase;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Urns are shaken for the next relic, and what is left goes to the one with the lowest level.</summary>
    public Habit FindRelics { get; } = new(FeatureType.relic, static () =>
    {
        var service = PlayerService.RelicService;
        while (service.UnlockNewRelic(out _).LogicCode == LogicCode.SUCCESS)
        {
        }

        while (service.Relics.GetOwned().Where(CanRaise).OrderBy(service.Relics.GetLevel)
            .Select(static id => (int?)id).FirstOrDefault() is { } next)
        {
            service.Relics.Enhance(next);
        }

        // A new one gives as much as sixteen levels. What costs less than that need not wait for it, unless a quest asks for one;
        // and who is asked to use urns does.
        bool CanRaise(int id)
        {
            var quest = PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData;
            return quest?.QuestTarget != QuestTarget.relic && service.Relics.GetEnhanceCost(id, out var cost) &&
                PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.relic, cost) &&
                (quest is { QuestType: QuestType.use_currency, TargetId: (int)MoneyType.relic } ||
                    !service.GetFindCost(out var find) || cost * 16 <= find);
        }
    });
}
