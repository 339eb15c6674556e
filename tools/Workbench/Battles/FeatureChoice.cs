using Direction;
using Gameplay.Dungeon;
using QuestBase;
using UnlockFeature;

namespace Workbench;

/// <summary>Decides which features the simulated player uses.</summary>
internal sealed class FeatureChoice
{
    /// <summary>The features that the player only uses if a quest needs them.</summary>
    public IReadOnlyList<FeatureType> AvoidedFeatures { get; set; } = [];

    /// <summary>
    /// Whether the player uses a feature now: it is unlocked, and either not avoided or needed for a quest.
    /// </summary>
    public static bool IsUsed(FeatureType feature) => Singleton.Of<UnlockFeatureService>().IsUnlocked(feature) &&
        (!Singleton.Of<FeatureChoice>().AvoidedFeatures.Contains(feature) || HelpsWithQuest(feature));

    /// <summary>Whether the current main quest is done in this feature, or needs a currency that the player gets there.</summary>
    public static bool HelpsWithQuest(FeatureType feature) => IsNeededForQuest(feature) || SuppliesQuest(feature);

    /// <summary>Whether the current main quest is done in one of these features.</summary>
    public static bool IsNeededForQuest(params ReadOnlySpan<FeatureType> features) =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is { } quest &&
        QuestFeatures.Find(quest) is [.., var lastFeature] && features.Contains(lastFeature);

    // Whether the player gets a currency in this feature that the main quest needs. The quest's "Go" button leads there.
    private static bool SuppliesQuest(FeatureType feature) =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is { } quest &&
        QuestCurrencySources.FindSource(quest) is { } source && feature == (source.Direction == DirectionType.tower
            ? FeatureType.mini_game
            : DungeonKind.All.First(kind => (int)kind.Sheet == source.TargetId).Feature);
}
