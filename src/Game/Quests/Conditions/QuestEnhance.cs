using Character;
using Player.Message;
using Relic.Message;
using Ring.Message;

namespace QuestBase;

/// <summary>Raise a stat or the heroes to a level in all, or raise rings or relics so often.</summary>
public sealed class QuestEnhance : BaseQuest
{
    public override QuestType QuestType => QuestType.enhance;

    private protected override bool IsExhausted =>
        QuestData.QuestTarget == QuestTarget.relic && PlayerService.RelicService.IsComplete;

    private int StatLevel => PlayerService.PlayerStatsService.GetStatLevel((StatType)QuestData.TargetId);

    public override string GetDescription(bool showProgress, bool getInEnglish) =>
        QuestData.QuestTarget == QuestTarget.stat
            ? Describe($"{LocalizeKey}_{(StatType)QuestData.TargetId}", getInEnglish,
                Amount($"{StatLevel}", $"{QuestData.RequireNumber}", showProgress))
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
                MessengerExtension.Sub(MessageId.hero_enhance_level_success, _ => SeeHeroLevels(notify: true)).AddTo(Subscriptions);
                WorldMessenger.Sub<EarnHeroMessage>(() => SeeHeroLevels(notify: true)).AddTo(Subscriptions);
                break;
            case QuestTarget.ring:
                WorldMessenger.Sub<RingEnhanceMessage>(() => Count()).AddTo(Subscriptions);
                break;
            case QuestTarget.relic:
                WorldMessenger.Sub<RelicEnhanceMessage>(() => Count()).AddTo(Subscriptions);
                break;
        }
    }

    protected override void TriggerAfterInitData()
    {
        if (!IsDoing)
        {
            return;
        }

        switch (QuestData.QuestTarget)
        {
            case QuestTarget.stat:
                UpdateProgressCustom(StatLevel, notify: false);
                break;
            case QuestTarget.hero_level:
                SeeHeroLevels(notify: false);
                break;
        }
    }

    // Shards that gave no level yet must not count, or the next start would take them back.
    private void SeeHeroLevels(bool notify)
    {
        if (IsDoing)
        {
            UpdateProgressCustom(PlayerService.HeroService.GetTotalHeroLevel(), notify);
        }
    }
}
