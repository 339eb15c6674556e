namespace PlayerData;

/// <summary>An upload of changed collections to the cloud.</summary>
/// <param name="PlayerId">The player to whom they belong.</param>
/// <param name="KnownStamps">The stamps that this device knows. The cloud refuses the upload if it has another one.</param>
/// <param name="Collections">The collections to upload.</param>
/// <param name="Documents">Their content when the upload was prepared.</param>
/// <param name="IsComplete">
/// Whether these are all collections of the player, as the first upload to an empty cloud has to be.
/// </param>
internal sealed record CloudUpload(
    string PlayerId,
    string[] KnownStamps,
    List<SaveLoadService> Collections,
    IReadOnlyDictionary<string, byte[]?> Documents,
    bool IsComplete);
