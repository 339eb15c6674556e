using Money.Message;
using Relic.Message;

namespace QuestBase;

/// <summary>Quests to earn an amount of a currency, or to find a number of relics.</summary>
public sealed class QuestEarnCurrency : QuestMoney
{
    public override QuestType QuestType => QuestType.earn_currency;

    private protected override bool HasNothingLeftToCount =>
        QuestData.QuestTarget == QuestTarget.relic && !PlayerService.RelicService.GetFindCost(out _);

    public override string GetDescription(bool showProgress, bool getInEnglish) =>
        QuestData.QuestTarget == QuestTarget.relic
            ? Translate(LocalizeKey, getInEnglish, FormatCount($"{PlayerQuest.QuestProgress}", $"{QuestData.RequireNumber}", showProgress))
            : base.GetDescription(showProgress, getInEnglish);

    protected override void RegisterEvents()
    {
        switch (QuestData.QuestTarget)
        {
            case QuestTarget.money:
                WorldMessenger.Sub<MoneyEarnMessage>(message => CountMoney(message.Type, message.Value)).AddTo(Subscriptions);
                break;
            case QuestTarget.relic:
                WorldMessenger.Sub<RelicUnlockMessage>(() => AddProgress()).AddTo(Subscriptions);
                break;
        }
    }
}
