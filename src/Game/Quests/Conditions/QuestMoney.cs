namespace QuestBase;

/// <summary>The base class of quests to earn or spend an amount of a currency.</summary>
public abstract class QuestMoney : BaseQuest
{
    private BigNumber exactProgress;

    private MoneyType MoneyType => (MoneyType)QuestData.TargetId;

    public override string GetDescription(bool showProgress, bool getInEnglish) => QuestData.QuestTarget == QuestTarget.money
        ? Translate($"{QuestType}_{MoneyType}", getInEnglish,
            FormatCount($"{PlayerQuest.QuestProgress}", $"{QuestData.RequireNumber}", showProgress))
        : "";

    protected override void TriggerAfterInitData() => exactProgress = new BigNumber(UnitType.normal, PlayerQuest.QuestProgress);

    private protected void CountMoney(MoneyType type, BigNumber value)
    {
        if (type == MoneyType && IsInProgress)
        {
            // The saved progress is a whole number. This field keeps the fractions, so that they add up.
            exactProgress += value;
            UpdateProgress(exactProgress.GetValueInInteger() - PlayerQuest.QuestProgress, notify: true);
        }
    }
}
