namespace QuestBase;

/// <summary>Being there today. It is a reward and asks for nothing, so nothing counts and nothing is said.</summary>
public sealed class QuestDailyLogin : BaseQuest
{
    public override QuestType QuestType => QuestType.daily_login;

    public override string GetDescription(bool showProgress, bool getInEnglish) => "";

    protected override void RegisterEvents()
    {
    }
}
