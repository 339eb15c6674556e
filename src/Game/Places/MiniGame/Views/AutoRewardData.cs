namespace MiniGame;

/// <summary>The result of opening webs automatically.</summary>
/// <param name="OldFloor">The floor on which the first torch was used.</param>
/// <param name="CurrentFloor">The floor on which the player is now.</param>
/// <param name="Rewards">All rewards that were found.</param>
/// <param name="OnClose">Called when the player closes the modal with the result.</param>
public sealed record AutoRewardData(
    int OldFloor, int CurrentFloor, IReadOnlyList<ResourceItem> Rewards, Action OnClose);
