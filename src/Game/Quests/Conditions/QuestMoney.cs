namespace QuestBase;

/// <summary>What earning and spending have in common: amounts of one currency add up, small or large.</summary>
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
            // Fractions count too, once there are enough of them.
            currency += value;
            UpdateProgress(currency.GetValueInInteger() - PlayerQuest.QuestProgress, notify: true);
        }
    }
}
