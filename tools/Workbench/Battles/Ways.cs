using Direction;
using Gameplay.Dungeon;
using QuestBase;
using UnlockFeature;

namespace Workbench;

/// <summary>Decides which features the simulated player uses.</summary>
internal sealed class Ways
{
    public IReadOnlyList<FeatureType> Avoided { get; set; } = [];

    /// <summary>Whether the player uses a feature now: it is unlocked, and not avoided or needed for a quest.</summary>
    public static bool Use(FeatureType feature) => Singleton.Of<UnlockFeatureService>().IsUnlocked(feature) &&
        (!Singleton.Of<Ways>().Avoided.Contains(feature) || IsAskedFor(feature) || Supplies(feature));

    /// <summary>Whether the current main quest is done in one of these features.</summary>
    public static bool IsAskedFor(params ReadOnlySpan<FeatureType> features) =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is { } quest &&
        QuestFeatures.Find(quest) is [.., var place] && features.Contains(place);

    // Whether the feature supplies something that the quest uses up. The quest's "Go" button leads there, too.
    private static bool Supplies(FeatureType feature) =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is { } quest &&
        QuestCurrencySources.FindSource(quest) is { } source && feature == (source.Direction == DirectionType.tower
            ? FeatureType.mini_game
            : DungeonKind.All.First(kind => (int)kind.Sheet == source.TargetId).Feature);
}
