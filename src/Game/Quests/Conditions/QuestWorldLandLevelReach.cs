using WorldLand.Message;

namespace QuestBase;

/// <summary>Quests to raise a world land to a level.</summary>
public sealed class QuestWorldLandLevelReach : BaseQuest
{
    public override QuestType QuestType => QuestType.world_land_level_reach;

    public override string GetDescription(bool showProgress, bool getInEnglish) => Translate(LocalizeKey, getInEnglish,
        FormatCount($"{PlayerQuest.QuestProgress}", $"{QuestData.RequireNumber}", showProgress),
        TextOf(LocalizeConstant.LAND_ID_X, QuestData.TargetId));

    protected override void RegisterEvents() => WorldMessenger.Sub<LandEnhanceMessage>(message =>
    {
        if (message.LandId == QuestData.TargetId && PlayerService.WorldLandService.GetPlayerLand(message.LandId) is { } land)
        {
            UpdateProgressCustom(land.Level, notify: true);
        }
    }, 99).AddTo(Subscriptions);

    protected override void TriggerAfterInitData()
    {
        if (IsInProgress)
        {
            UpdateProgressCustom(
                PlayerService.WorldLandService.GetPlayerLand(QuestData.TargetId)?.Level ?? 0, notify: false);
        }
    }
}
