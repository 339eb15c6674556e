using Ads;
using Ads.Message;

namespace QuestBase;

/// <summary>Quests to watch a number of ads: any, or only those of the flying chest.</summary>
public sealed class QuestWatchAds : BaseQuest
{
    public override QuestType QuestType => QuestType.watch_ad;

    protected override void RegisterEvents() => WorldMessenger.Sub<WatchAdSucceed>(message => AddProgress(
        QuestData.QuestTarget == QuestTarget.movable_ad && message.PlacementId != nameof(AdPlacementType.moving_ad) ? 0 : 1))
        .AddTo(Subscriptions);
}
