using Character;
using Player.Message;
using Relic.Message;
using Ring.Message;

namespace QuestBase;

/// <summary>
/// Quests to raise a stat or the sum of all heroes' levels to a number, or to raise rings or relics a number of times.
/// </summary>
public sealed class QuestEnhance : BaseQuest
{
    public override QuestType QuestType => QuestType.enhance;

    private protected override bool HasNothingLeftToCount =>
        QuestData.QuestTarget == QuestTarget.relic && PlayerService.RelicService.AreAllRelicsMaxed;

    private int StatLevel => PlayerService.PlayerStatsService.GetStatLevel((StatType)QuestData.TargetId);

    public override string GetDescription(bool showProgress, bool getInEnglish) =>
        QuestData.QuestTarget == QuestTarget.stat
            ? Translate($"{LocalizeKey}_{(StatType)QuestData.TargetId}", getInEnglish,
                FormatCount($"{StatLevel}", $"{QuestData.RequireNumber}", showProgress))
            : base.GetDescription(showProgress, getInEnglish);

    protected override void RegisterEvents()
    {
        switch (QuestData.QuestTarget)
        {
            case QuestTarget.stat:
                WorldMessenger.Sub<PlayerStatEnhanceMessage>(message =>
                {
                    if ((int)message.StatType == QuestData.TargetId)
                    {
                        UpdateProgressCustom(StatLevel, notify: true);
                    }
                }).AddTo(Subscriptions);
                break;
            case QuestTarget.hero_level:
                MessengerExtension.Sub(MessageId.hero_enhance_level_success, _ => UpdateHeroLevels(notify: true)).AddTo(Subscriptions);
                WorldMessenger.Sub<EarnHeroMessage>(() => UpdateHeroLevels(notify: true)).AddTo(Subscriptions);
                break;
            case QuestTarget.ring:
                WorldMessenger.Sub<RingEnhanceMessage>(() => AddProgress()).AddTo(Subscriptions);
                break;
            case QuestTarget.relic:
                WorldMessenger.Sub<RelicEnhanceMessage>(() => AddProgress()).AddTo(Subscriptions);
                break;
        }
    }

    protected override void TriggerAfterInitData()
    {
        if (!IsInProgress)
        {
            return;
        }

        switch (QuestData.QuestTarget)
        {
            case QuestTarget.stat:
                UpdateProgressCustom(StatLevel, notify: false);
                break;
            case QuestTarget.hero_level:
                UpdateHeroLevels(notify: false);
                break;
        }
    }

    // Only levels count, not the shards that were spent on them: after a restart, the progress is read from the levels.
    private void UpdateHeroLevels(bool notify)
    {
        if (IsInProgress)
        {
            UpdateProgressCustom(PlayerService.HeroService.GetTotalHeroLevel(), notify);
        }
    }
}
