using Ads;
using Character;
using Gacha;
using Owned;
using QuestBase;
using TimeManager;
using UnlockFeature;
using UnlockFeature.Message;

namespace Workbench;

/// <summary>Does what the main quests ask for, claims them, and records which features they unlock.</summary>
internal sealed class QuestFollower
{
    // If the player doesn't use all features, some quests can't be done. These count as done after this time.
    private static readonly TimeSpan TimeToSkipQuest = TimeSpan.FromMinutes(1);

    // If the player uses all features, every quest can be done. A quest that takes longer than this is reported.
    private static readonly TimeSpan LongestQuest = TimeSpan.FromDays(10);

    private readonly bool usesSummons;
    private readonly Habits? habits;
    private readonly GachaType[] gachaTypes = Enum.GetValues<GachaType>();

    private readonly List<string> messages = [];
    private DateTime questStart = TimeService.CurrentTime;

    /// <param name="usesSummons">Whether the player spends gems and ads on summons, and equips the best items.</param>
    /// <param name="usesAllFeatures">Whether the player also uses every feature that is unlocked.</param>
    public QuestFollower(bool usesSummons, bool usesAllFeatures)
    {
        this.usesSummons = usesSummons || usesAllFeatures;
        habits = usesAllFeatures ? new Habits() : null;

        // Creates these services now, as they have to count from the first minute.
        _ = Singleton.Of<UnlockFeatureService>();
        _ = PlayerService.IdleRewardService;
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message =>
            messages.AddRange(message.FeatureTypes.Select(static feature => $"{feature}")));
    }

    /// <summary>Enhances all gear, skills and pets, and equips the best of them.</summary>
    public static void EquipBestItems()
    {
        foreach (var items in (OwnedItems[])[
            PlayerService.GearService.Weapons, PlayerService.GearService.Armors,
            PlayerService.SkillService.Skills, PlayerService.PetService.Pets,
        ])
        {
            items.EnhanceAll();
            items.QuickEquip();
        }
    }

    /// <summary>
    /// Returns the features that were unlocked and the quests that took too long since the last call.
    /// </summary>
    public string[] TakeMessages()
    {
        string[] newMessages = [.. messages];
        messages.Clear();
        return newMessages;
    }

    /// <summary>Does the next steps of the current quest, and claims it.</summary>
    public void Follow()
    {
        if (FeatureChoice.IsUsed(FeatureType.daily_quest))
        {
            PlayerService.QuestService.DailyQuestService.ClaimAllQuest();
        }

        if (usesSummons)
        {
            SummonAndEquip();
        }

        habits?.RunDue();

        var playerQuest = PlayerService.QuestService.GetCurrentMainQuest();
        if (playerQuest is { QuestState: QuestState.doing, BaseQuest: { } quest })
        {
            DoQuest(playerQuest, quest.QuestData);
        }

        if (PlayerService.QuestService.IsCurrentMainQuestClaimable())
        {
            PlayerService.QuestService.ClaimMainQuest();
            questStart = TimeService.CurrentTime;
        }
    }

    private static bool UsesGacha(GachaType type) => FeatureChoice.IsUsed(PlayerService.GachaService.GetKind(type).Feature);

    private static bool SummonByAd(GachaType type)
    {
        var gacha = PlayerService.GachaService;
        return gacha.GetAds(type).CanWatch && AdBudget.TryWatch(AdPlacementType.gacha_item, () => gacha.GachaByAds(type));
    }

    // Beginners summon small batches. Later there are enough gems a day to wait for a large one.
    private static bool SummonForGems(GachaType type)
    {
        const int BeginnerSummons = 100;
        var gacha = PlayerService.GachaService;
        return (CountSummons(type) < BeginnerSummons ? gacha.GachaNormal(type) : gacha.GachaPremium(type)).LogicCode == LogicCode.SUCCESS;
    }

    // Returns the number of summons by which the player summons equally often for weapons, armors, skills and pets.
    // Only half of the gear summons count, as gear means both weapons and armors.
    private static int CountSummons(GachaType type) =>
        PlayerService.GachaService.GetNumberOfGacha(type) / (type == GachaType.gear ? 2 : 1);

    private static bool IsNeededForQuest(GachaType type, QuestData? quest) =>
        quest is { QuestType: QuestType.summon or QuestType.summon_event } && quest.Value.QuestTarget.ToGachaType() == type;

    private void SummonAndEquip()
    {
        var questData = PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData;
        GachaType[] openTypes =
        [
            .. gachaTypes.Where(UsesGacha).OrderByDescending(type => IsNeededForQuest(type, questData)).ThenBy(CountSummons),
        ];
        var hasPaid = openTypes.Length > 0 && (habits is null || !Habits.BuyHeroOrSave() || IsNeededForQuest(openTypes[0], questData)) &&
            SummonForGems(openTypes[0]);
        if (openTypes.Count(SummonByAd) == 0 && !hasPaid)
        {
            return;
        }

        EquipBestItems();
    }

    private void DoQuest(PlayerQuestBase playerQuest, QuestData quest)
    {
        switch (quest)
        {
            case { QuestTarget: QuestTarget.campaign or QuestTarget.enemy_campaign }:
                break;
            case { QuestType: QuestType.enhance, QuestTarget: QuestTarget.stat }:
                PlayerService.PlayerStatsService.OnStatEnhance(
                    (StatType)quest.TargetId, quest.RequireNumber - playerQuest.QuestProgress);
                break;
            case { QuestType: QuestType.obtain_idle_reward }:
                PlayerService.IdleRewardService.OnClickClaimReward();
                break;
            case var _ when TimeService.CurrentTime - questStart > (habits is null ? TimeToSkipQuest : LongestQuest):
                if (habits is not null)
                {
                    messages.Add($"(quest {playerQuest.QuestId} took too long)");
                }

                playerQuest.ToQuestState(QuestState.done_not_claim);
                break;
        }
    }
}
