namespace PlayerData;

/// <summary>What one round of saving brings to the cloud.</summary>
/// <param name="PlayerId">Whose it is.</param>
/// <param name="Known">The stamps over which it may be written.</param>
/// <param name="Collections">The collections that it is about.</param>
/// <param name="Documents">What they held when it began.</param>
/// <param name="IsWhole">Whether those are all that the player has: nothing less may begin an empty cloud.</param>
internal sealed record CloudRound(
    string PlayerId, string[] Known, List<SaveLoadService> Collections, IReadOnlyDictionary<string, byte[]?> Documents, bool IsWhole);
