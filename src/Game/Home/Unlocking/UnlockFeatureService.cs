using Gameplay.Campaign;
using Gameplay.Message;
using MiniGame.Message;
using PubSub.Scope;
using Quest.Message;
using UnlockFeature.Message;
using WorldLand.Message;

namespace UnlockFeature;

/// <summary>Knows which features are open to the player, and tells everybody when one opens.</summary>
/// <remarks>Nothing is remembered: a feature is open when all that its row asks for is true right now.</remarks>
public sealed class UnlockFeatureService
{
    private readonly UnlockFeatureConfigData unlockFeatureConfigData;
    private readonly List<ISubscription> artifactSubs = [];

    public UnlockFeatureService()
        : this(Singleton.Of<LoadResourceService>().LoadCsv<UnlockFeatureConfigData>())
    {
    }

    public UnlockFeatureService(UnlockFeatureConfigData config)
    {
        unlockFeatureConfigData = config;
        WorldMessenger.Sub<MainQuestNew>(message => Announce(UnlockConditionType.quest, message.QuestId));
        WorldMessenger.Sub<CampaignScope, CampaignReachMaxStage>(
            () => Announce(UnlockConditionType.campaign, PlayerService.CampaignService.GetMaxStage()));
        WorldMessenger.Sub<MiniGameFloorUnlocked>(message => Announce(UnlockConditionType.mini_game_floor, message.Floor));
        if (!PlayerService.ArtifactService.IsAnyArtifactUnlocked())
        {
            WorldMessenger.Sub<LandEnhanceMessage>(OnWorldLandChange).AddTo(artifactSubs);
            WorldMessenger.Sub<UnlockNewLand>(OnWorldLandChange).AddTo(artifactSubs);
        }
    }

    /// <summary>Whether a feature is open. What no row closes always is.</summary>
    public bool IsUnlocked(FeatureType featureType) =>
        !unlockFeatureConfigData.TryGetUnlockFeatureData(featureType, out var data) || IsUnlocked(data);

    /// <summary>Whether a feature is open and can be found somewhere.</summary>
    public bool IsThere(FeatureType featureType) => IsUnlocked(featureType) && FeaturePlaces.IsBuilt(featureType);

    /// <summary>Whether a feature is open, and what the player is told if it is not.</summary>
    public UnlockFeatureMessage GetUnlockFeatureData(FeatureType featureType) =>
        unlockFeatureConfigData.TryGetUnlockFeatureData(featureType, out var data) && !IsUnlocked(data)
            ? new UnlockFeatureMessage(false, GetLocalizedUnlockMessage(data))
            : new UnlockFeatureMessage(true, "");

    private static bool IsUnlocked(UnlockFeatureCsv data)
    {
        // Some ask in every frame.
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

    /// <summary>What still has to happen first.</summary>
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

    private static string Text(string key, params object[] args) => LocalizeService.GetLocalizedString(key, args);

    /// <summary>Tells of what opens right now, because the player has come exactly so far.</summary>
    private void Announce(UnlockConditionType condition, int value) => UnlockNewFeature(row => row.Conditions.Any(
        needed => needed.UnlockCondition == condition && needed.ConditionValue == value));

    private void OnWorldLandChange()
    {
        if (UnlockNewFeature(static row => row.Conditions.Any(
            static needed => needed.UnlockCondition == UnlockConditionType.artifact)))
        {
            artifactSubs.UnsubscribeAll();
        }
    }

    private bool UnlockNewFeature(Func<UnlockFeatureCsv, bool> isTouched)
    {
        var opened = unlockFeatureConfigData.Rows.Where(row => isTouched(row) && IsUnlocked(row)).ToArray();
        if (opened.Length == 0)
        {
            return false;
        }

        WorldMessenger.Pub(new UnlockNewFeatureMessage([.. opened.Select(static row => row.FeatureType)]));

        // One at a time is news, two are a nuisance.
        if (Array.Find(opened, static row => row.UnlockedContent && FeaturePlaces.IsBuilt(row.FeatureType)) is { } news)
        {
            Openings.Add(new Opening(OpeningTurn.feature_news, news.FeatureType, () =>
                UIService.OpenModalAsync(ModalType.modal_on_unlock_feature, args: news.FeatureType))
            {
                ComesAnywhere = true,
            });
        }

        return true;
    }
}
