namespace QuestBase;

/// <summary>
/// Quests for logging in today. They ask for nothing, so nothing is counted and there is no description.
/// </summary>
public sealed class QuestDailyLogin : BaseQuest
{
    public override QuestType QuestType => QuestType.daily_login;

    public override string GetDescription(bool showProgress, bool getInEnglish) => "";

    protected override void RegisterEvents()
    {
    }
}
