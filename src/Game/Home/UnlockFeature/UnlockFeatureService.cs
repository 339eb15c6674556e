using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using MiniGame.Message;
using PlayerData.Message;
using PubSub.Scope;
using Quest.Message;
using UnlockFeature.Message;
using WorldLand.Message;

namespace UnlockFeature;

/// <summary>Checks which features are unlocked, and publishes a message when that changes.</summary>
/// <remarks>
/// A feature is unlocked while all conditions in its row are met. Features that are unlocked when a save is loaded are
/// not announced.
/// </remarks>
public sealed class UnlockFeatureService
{
    private readonly UnlockFeatureConfigData unlockFeatureConfigData;
    private HashSet<FeatureType> unlockedFeatures;

    public UnlockFeatureService()
        : this(Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>())
    {
    }

    public UnlockFeatureService(UnlockFeatureConfigData config)
    {
        unlockFeatureConfigData = config;
        unlockedFeatures = FindUnlockedFeatures();
        WorldMessenger.Sub<SelectSnapshotFinish>(() => unlockedFeatures = FindUnlockedFeatures());
        WorldMessenger.Sub<MainQuestNew>(PublishChanges);
        WorldMessenger.Sub<CampaignScope, CampaignReachMaxStage>(PublishChanges);
        WorldMessenger.Sub<MiniGameFloorUnlocked>(PublishChanges);

        // The lands unlock artifacts, and the first artifact unlocks a feature.
        WorldMessenger.Sub<LandEnhanceMessage>(PublishChanges);
        WorldMessenger.Sub<UnlockNewLand>(PublishChanges);
    }

    /// <summary>Whether a feature is unlocked. Features without a row always are.</summary>
    public bool IsUnlocked(FeatureType featureType) =>
        !unlockFeatureConfigData.TryGetUnlockFeatureData(featureType, out var data) || IsUnlocked(data);

    /// <summary>Returns whether a feature is unlocked and, if not, the text about what unlocks it.</summary>
    public UnlockFeatureMessage GetUnlockFeatureData(FeatureType featureType) =>
        unlockFeatureConfigData.TryGetUnlockFeatureData(featureType, out var data) && !IsUnlocked(data)
            ? new UnlockFeatureMessage(false, GetLocalizedUnlockMessage(data))
            : new UnlockFeatureMessage(true, "");

    private static bool IsUnlocked(UnlockFeatureCsv data)
    {
        // A plain loop, because some callers ask in every frame and LINQ would allocate each time.
        for (var i = 0; i < data.Conditions.Count; i++)
        {
            if (!IsMeetCondition(data.Conditions[i]))
            {
                return false;
            }
        }

        return true;
    }

    private static bool IsMeetCondition(UnlockConditionCsv data) => data.UnlockCondition switch
    {
        UnlockConditionType.quest => PlayerService.QuestService.GetCurrentMainQuestId() >= data.ConditionValue ||
            PlayerService.QuestService.QuestBeforeLaterUnlocks >= data.EarlierQuest,
        UnlockConditionType.campaign => PlayerService.CampaignService.GetMaxStage() >= data.ConditionValue,
        UnlockConditionType.mini_game_floor => PlayerService.MiniGameService.GetFloor() >= data.ConditionValue,
        UnlockConditionType.artifact => PlayerService.ArtifactService.IsAnyArtifactUnlocked(),
        _ => true,
    };

    /// <summary>Returns the text for the first condition that is not met.</summary>
    private static string GetLocalizedUnlockMessage(UnlockFeatureCsv data)
    {
        var condition = data.Conditions.First(static item => !IsMeetCondition(item));
        return condition.UnlockCondition switch
        {
            UnlockConditionType.quest => Text(LocalizeConstant.UNLOCK_AT_QUEST, condition.ConditionValue),
            UnlockConditionType.campaign =>
                Text(LocalizeConstant.UNLOCK_AT_CAMPAIGN, CampaignHelper.GetLocalizeStage(condition.ConditionValue)),
            UnlockConditionType.mini_game_floor => Text(LocalizeConstant.UNLOCK_AT_MINIGAME, condition.ConditionValue),
            _ => Text(LocalizeConstant.UNLOCK_AT_ARTIFACT),
        };
    }

    private HashSet<FeatureType> FindUnlockedFeatures() =>
        [.. unlockFeatureConfigData.Rows.Where(IsUnlocked).Select(static row => row.FeatureType)];

    /// <summary>Publishes all features that were unlocked since the last call. There can be several at once.</summary>
    private void PublishChanges()
    {
        var previousFeatures = unlockedFeatures;
        unlockedFeatures = FindUnlockedFeatures();
        if (unlockedFeatures.SetEquals(previousFeatures))
        {
            return;
        }

        // The list is empty if features were only locked again, because a developer has reset the player's progress.
        // The message is published anyway, so that views update their locks.
        var addedRows = unlockFeatureConfigData.Rows
            .Where(row => unlockedFeatures.Contains(row.FeatureType) && !previousFeatures.Contains(row.FeatureType)).ToArray();

        WorldMessenger.Pub(new UnlockNewFeatureMessage([.. addedRows.Select(static row => row.FeatureType)]));

        // If several features are unlocked at once, only the first gets a popup.
        if (Array.Find(addedRows, static row => row.IsPresented) is { } presentedRow)
        {
            PopupQueue.Add(new QueuedPopup(PopupPriority.feature_news, presentedRow.FeatureType, () =>
                UIService.OpenModalAsync(ModalType.modal_on_unlock_feature, args: presentedRow.FeatureType))
            {
                OpensAnywhere = true,
            });
        }
    }
}
