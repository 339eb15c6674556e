namespace MiniGame;

/// <summary>What came of a climb that the heroes made alone.</summary>
/// <param name="OldFloor">Where it began.</param>
/// <param name="CurrentFloor">Where it ended.</param>
/// <param name="Rewards">What was won.</param>
/// <param name="OnClose">Called when the player has read it.</param>
public sealed record AutoRewardData(
    int OldFloor, int CurrentFloor, IReadOnlyList<ResourceItem> Rewards, Action OnClose);
