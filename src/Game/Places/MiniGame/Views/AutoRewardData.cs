namespace MiniGame;

/// <summary>The result of opening the tower automatically.</summary>
/// <param name="OldFloor">The floor on which it began.</param>
/// <param name="CurrentFloor">The floor on which it ended.</param>
/// <param name="Rewards">What was won.</param>
/// <param name="OnClose">Called when the player closes the window with the result.</param>
public sealed record AutoRewardData(
    int OldFloor, int CurrentFloor, IReadOnlyList<ResourceItem> Rewards, Action OnClose);
