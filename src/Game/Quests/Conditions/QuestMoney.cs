namespace QuestBase;

/// <summary>The base class of quests to earn or spend an amount of a currency.</summary>
public abstract class QuestMoney : BaseQuest
{
    private BigNumber currency;

    private MoneyType MoneyType => (MoneyType)QuestData.TargetId;

    public override string GetDescription(bool showProgress, bool getInEnglish) => QuestData.QuestTarget == QuestTarget.money
        ? Describe($"{QuestType}_{MoneyType}", getInEnglish,
            Amount($"{PlayerQuest.QuestProgress}", $"{QuestData.RequireNumber}", showProgress))
        : "";

    protected override void TriggerAfterInitData() => currency = new BigNumber(UnitType.normal, PlayerQuest.QuestProgress);

    private protected void Count(MoneyType type, BigNumber value)
    {
        if (type == MoneyType && IsDoing)
        {
            // The saved progress has no fractions, but they have to add up, too.
            currency += value;
            UpdateProgress(currency.GetValueInInteger() - PlayerQuest.QuestProgress, notify: true);
        }
    }
}
