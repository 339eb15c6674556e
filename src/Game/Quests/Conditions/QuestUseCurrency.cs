using Money.Message;

namespace QuestBase;

/// <summary>Quests to spend an amount of a currency.</summary>
public sealed class QuestUseCurrency : QuestMoney
{
    public override QuestType QuestType => QuestType.use_currency;

    private protected override bool HasNothingLeftToCount =>
        QuestData is { QuestTarget: QuestTarget.money, TargetId: (int)MoneyType.relic } && PlayerService.RelicService.AreAllRelicsMaxed;

    protected override void RegisterEvents()
    {
        if (QuestData.QuestTarget == QuestTarget.money)
        {
            WorldMessenger.Sub<MoneySpendMessage>(message => CountMoney(message.Type, message.Value)).AddTo(Subscriptions);
        }
    }
}
