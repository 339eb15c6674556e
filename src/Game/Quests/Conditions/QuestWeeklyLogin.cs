namespace QuestBase;

/// <summary>Quests for logging in this week. They are done at once.</summary>
public sealed class QuestWeeklyLogin : BaseQuest
{
    public override QuestType QuestType => QuestType.weekly_login;

    public override string GetDescription(bool showProgress, bool getInEnglish) => Translate(LocalizeKey, getInEnglish);

    protected override void RegisterEvents()
    {
    }

    protected override void TriggerAfterInitData() => UpdateProgressCustom(QuestData.RequireNumber, notify: false);
}
