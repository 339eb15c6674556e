using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using MiniGame.Message;
using PlayerData.Message;
using PubSub.Scope;
using Quest.Message;
using UnlockFeature.Message;
using WorldLand.Message;

namespace UnlockFeature;

/// <summary>Knows which features are unlocked, and publishes a message when that changes.</summary>
/// <remarks>
/// A feature is unlocked while all conditions in its row are met. Features that are unlocked when a save is loaded are
/// not announced.
/// </remarks>
public sealed class UnlockFeatureService
{
    private readonly UnlockFeatureConfigData unlockFeatureConfigData;
    private HashSet<FeatureType> known;

    public UnlockFeatureService()
        : this(Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>())
    {
    }

    public UnlockFeatureService(UnlockFeatureConfigData config)
    {
        unlockFeatureConfigData = config;
        known = FindOpen();
        WorldMessenger.Sub<SelectSnapshotFinish>(() => known = FindOpen());
        WorldMessenger.Sub<MainQuestNew>(Announce);
        WorldMessenger.Sub<CampaignScope, CampaignReachMaxStage>(Announce);
        WorldMessenger.Sub<MiniGameFloorUnlocked>(Announce);
        WorldMessenger.Sub<LandEnhanceMessage>(Announce);
        WorldMessenger.Sub<UnlockNewLand>(Announce);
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
        UnlockConditionType.quest => PlayerService.QuestService.GetCurrentMainQuestId() >= data.ConditionValue,
        UnlockConditionType.campaign => PlayerService.CampaignService.GetMaxStage() >= data.ConditionValue,
        UnlockConditionType.mini_game_floor => PlayerService.MiniGameService.GetFloor() >= data.ConditionValue,
        UnlockConditionType.artifact => PlayerService.ArtifactService.IsAnyArtifactUnlocked(),
        _ => true,
    };

    /// <summary>Returns the text for the first condition that is not met.</summary>
    private static string GetLocalizedUnlockMessage(UnlockFeatureCsv data)
    {
        var next = data.Conditions.First(static condition => !IsMeetCondition(condition));
        return next.UnlockCondition switch
        {
            UnlockConditionType.quest => Text(LocalizeConstant.UNLOCK_AT_QUEST, next.ConditionValue),
            UnlockConditionType.campaign =>
                Text(LocalizeConstant.UNLOCK_AT_CAMPAIGN, CampaignHelper.GetLocalizeStage(next.ConditionValue)),
            UnlockConditionType.mini_game_floor => Text(LocalizeConstant.UNLOCK_AT_MINIGAME, next.ConditionValue),
            _ => Text(LocalizeConstant.UNLOCK_AT_ARTIFACT),
        };
    }

    private HashSet<FeatureType> FindOpen() =>
        [.. unlockFeatureConfigData.Rows.Where(IsUnlocked).Select(static row => row.FeatureType)];

    /// <summary>Publishes all features that were unlocked since the last call. There can be several at once.</summary>
    private void Announce()
    {
        var before = known;
        known = FindOpen();
        if (known.SetEquals(before))
        {
            return;
        }

        // Features can also be locked again, if a developer resets progress. Views update after this message, too.
        var opened = unlockFeatureConfigData.Rows
            .Where(row => known.Contains(row.FeatureType) && !before.Contains(row.FeatureType)).ToArray();

        WorldMessenger.Pub(new UnlockNewFeatureMessage([.. opened.Select(static row => row.FeatureType)]));

        // If several features open at once, only the first gets a popup.
        if (Array.Find(opened, static row => row.UnlockedContent) is { } announced)
        {
            PopupQueue.Add(new QueuedPopup(PopupPriority.feature_news, announced.FeatureType, () =>
                UIService.OpenModalAsync(ModalType.modal_on_unlock_feature, args: announced.FeatureType))
            {
                OpensAnywhere = true,
            });
        }
    }
}
