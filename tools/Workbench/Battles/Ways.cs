using Direction;
using Gameplay.Dungeon;
using QuestBase;
using UnlockFeature;

namespace Workbench;

/// <summary>What a player leaves alone, unless a main quest asks for it.</summary>
internal sealed class Ways
{
    public IReadOnlyList<FeatureType> Avoided { get; set; } = [];

    /// <summary>Whether the player would use a feature now.</summary>
    public static bool Use(FeatureType feature) => Singleton.Of<UnlockFeatureService>().IsUnlocked(feature) &&
        (!Singleton.Of<Ways>().Avoided.Contains(feature) || IsAskedFor(feature) || Supplies(feature));

    /// <summary>Whether the present main quest is done there.</summary>
    public static bool IsAskedFor(params ReadOnlySpan<FeatureType> features) =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is { } quest &&
        QuestPlaces.FeaturesOf(quest) is [.., var place] && features.Contains(place);

    // "Go" leads there as long as something is missing for the quest.
    private static bool Supplies(FeatureType feature) =>
        PlayerService.QuestService.GetCurrentMainQuest()?.BaseQuest?.QuestData is { } quest &&
        QuestSupplies.FindSource(quest) is { } source && feature == (source.Direction == DirectionType.tower
            ? FeatureType.mini_game
            : DungeonKind.All.First(kind => (int)kind.Sheet == source.TargetId).Feature);
}
